/*
 * Checks that a device's settings and the offline profile survive being written to disk and read
 * back, and what comes of missing, broken or blocked files. The settings go through
 * FileSavingService: Load() hands out the shared LocalData, the test changes it in place, and
 * Save() writes it to GameData.json. A second service, which has nothing in memory yet, plays the
 * part of the next start. Faults are not thrown at the caller but reported as problems, which the
 * tests collect with TakeProblems().
 */
#include <algorithm>

#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "engine/device/Device.h"
#include "game/gamestate/OfflineProfileService.h"
#include "game/gamestate/PlayerData.h"
#include "game/gamestate/local/FileSavingService.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using LocalSave::FileSavingService;
using LocalSave::LocalData;
using Utils::Sound::SoundType;

class LocalSettingsTest : public EngineTest {
protected:
    // Device::Current() outlives the test, so the Android flag set below is put back to the
    // defaults here.
    ~LocalSettingsTest() override { Device::Current() = {}; }
    static std::filesystem::path File() { return DataFolder::Path() / "GameData.json"; }
};

TEST_F(LocalSettingsTest, AFirstStartHasTheDefaultsOfItsDevice) {
    Device::Current().IsAndroid = true;
    const Share<FileSavingService> service = MakeShare<FileSavingService>();
    const Share<LocalData> data = service->Load();
    // Both calls give the same object. Save() takes no argument and relies on this: it writes what
    // callers have changed in the loaded data.
    EXPECT_EQ(data, service->Load());
    EXPECT_EQ(data->TargetFPS, 30);
    EXPECT_EQ(data->Quality, LocalSave::Utils::GraphicQuality::Medium);
    EXPECT_EQ(*data->AudioVolumes.Find(SoundType::Music), 5);
    EXPECT_EQ(*data->AudioVolumes.Find(SoundType::MusicToggle), 10);
    // Loading alone writes no file; the defaults stay in memory until Save().
    EXPECT_FALSE(Files::Exists(File()));
    EXPECT_EQ(TakeProblems().size(), 1u);
}

TEST_F(LocalSettingsTest, WhatIsSavedReadsBackUnderItsNames) {
    const Share<FileSavingService> service = MakeShare<FileSavingService>();
    const Share<LocalData> data = service->Load();
    data->CurrentLanguage = 3;
    data->PictureInPictureEnabled = false;  // always on until the tutorial is completed
    data->AudioVolumes.Set(SoundType::Music, 8);
    data->AddOnboardingStep("WELCOME");
    // The same step twice in a row; the text expected below lists it once.
    data->AddOnboardingStep("WELCOME");
    service->Save();

    const std::string text = Files::Read(File());
    // The beginning is compared as a whole, so the order of the fields and the empty list of pages
    // count as well.
    EXPECT_TRUE(text.starts_with(R"({"CompletedOnboardingSteps":["WELCOME"],"CodexPagesSeen":[])"))
        << text;
    EXPECT_NE(text.find(R"("Music":8)"), std::string::npos);
    EXPECT_NE(text.find(R"("Quality":2,"CurrentLanguage":3)"), std::string::npos);
    EXPECT_NE(text.find(R"("PictureInPictureEnabled":true)"), std::string::npos);
    // A new service has to read the file, so these values can't come from the memory of the first
    // one.
    const Share<LocalData> read = MakeShare<FileSavingService>()->Load();
    EXPECT_EQ(read->CurrentLanguage, 3);
    EXPECT_EQ(*read->AudioVolumes.Find(SoundType::Music), 8);
    TakeProblems();
}

TEST_F(LocalSettingsTest, BrokenSettingsAreKeptAsideAndReplaced) {
    // Text that breaks off, an empty file and a lone line break are all treated as broken.
    for (const char* broken : {"{ \"CurrentLanguage\": 3, ", "", "\n"}) {
        SCOPED_TRACE(broken);
        Files::Write(File(), broken);
        // The first text still holds a readable 3, but nothing is rescued from a broken file: the
        // language is the default -1.
        EXPECT_EQ(MakeShare<FileSavingService>()->Load()->CurrentLanguage, -1);
        EXPECT_FALSE(Files::Exists(File()));
        EXPECT_TRUE(std::ranges::any_of(Files::List(DataFolder::Path()), [](const auto& file) {
            return file.filename().string().starts_with("GameData");
        }));
        EXPECT_EQ(TakeProblems().size(), 2u);
    }
}

TEST_F(LocalSettingsTest, WhatCouldNotBeSavedIsSavedAsSoonAsThereIsRoom) {
    const Share<FileSavingService> service = MakeShare<FileSavingService>();
    service->Load()->CurrentLanguage = 3;
    // A folder that occupies this name makes the save fail.
    const std::filesystem::path inTheWay = DataFolder::Path() / "GameData.json.new";
    Files::CreateFolder(inTheWay);
    EXPECT_NO_THROW(service->Save());
    Files::DeleteFolder(inTheWay);
    // Save() isn't called again. The service itself repeats the save while frames run, once the
    // folder is gone.
    FrameLoop::RunFor(10);
    EXPECT_EQ(MakeShare<FileSavingService>()->Load()->CurrentLanguage, 3);
    TakeProblems();
}

TEST_F(LocalSettingsTest, TheOfflineProfileKeepsAFileForEachKey) {
    using namespace GameStateSystem;
    const Share<OfflineProfileService> store = MakeShare<OfflineProfileService>();
    const Share<PlayerData> player = MakeShare<PlayerData>();
    player->Name = "Ada";
    store->SaveData("PLAYER", player, true).Result();
    store->SaveData("COUNT", 7).Result();
    EXPECT_EQ(store->LoadData<PlayerData>("PLAYER").Result()->Name, "Ada");
    // Offline there is one player only, so another player's name still leads to the value saved
    // above.
    EXPECT_EQ(store->LoadPublicDataOfPlayer<int>("COUNT", "somebody").Result(), 7);
    EXPECT_FALSE(store->LoadData<int>("MISSING").Result());
    EXPECT_EQ(TakeProblems().size(), 1u);

    for (const char* text : {"oops", ""}) {
        Files::Write(DataFolder::Path() / "OfflineProfile/PLAYER.json", text);
        EXPECT_FALSE(store->LoadData<PlayerData>("PLAYER").Result()) << text;
        EXPECT_EQ(TakeProblems().size(), 2u);  // the file is set aside
    }
    // The whole folder goes, and with it the broken files that were set aside.
    store->DeleteAllData().Result();
    EXPECT_FALSE(Files::Exists(DataFolder::Path() / "OfflineProfile"));
}

}  // namespace
}  // namespace Orvane
