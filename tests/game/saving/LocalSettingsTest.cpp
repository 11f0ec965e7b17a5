/*
 * Runs the local settings service against a real GameData.json in the data folder of the test. The
 * tests change the object that Load() hands out through Writable, call Save() and then run frames,
 * because the writing goes on after Save() has returned. What reached the disk is read back by a
 * second FileSavingService, which has no share in the memory of the first. TakeProblems() takes
 * away what was logged so far, so a test either counts it or drops it.
 */
#include <algorithm>

#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "engine/device/Device.h"
#include "game/saving/FileSavingService.h"
#include "support/EngineTest.h"
#include "support/Writable.h"

namespace Orvane {
namespace {

using namespace Engine;
using LocalSave::FileSavingService;
using LocalSave::LocalData;
using Utils::Sound::SoundType;

class LocalSettingsTest : public EngineTest {
protected:
    // The device outlives a test; without this reset the IsAndroid set by one would decide the
    // defaults of the next.
    ~LocalSettingsTest() override { Device::Current() = {}; }
    static std::filesystem::path File() { return DataFolder::Path() / "GameData.json"; }
};

TEST_F(LocalSettingsTest, AFirstStartHasTheDefaultsOfItsDevice) {
    Device::Current().IsAndroid = true;
    const Share<FileSavingService> service = MakeShare<FileSavingService>();
    const Share<const LocalData> data = service->Load();
    // Both calls give the same object. The tests below rely on it: they edit what Load() returns,
    // and Save() writes that edit.
    EXPECT_EQ(data, service->Load());
    EXPECT_EQ(data->TargetFPS, 30);
    EXPECT_EQ(data->Quality, LocalSave::Utils::GraphicQuality::Medium);
    EXPECT_EQ(*data->AudioVolumes.Find(SoundType::Music), 5);
    EXPECT_EQ(*data->AudioVolumes.Find(SoundType::MusicToggle), 10);
    // Loading alone writes nothing; the defaults stay in memory until somebody saves.
    EXPECT_FALSE(Files::Exists(File()));
    EXPECT_EQ(TakeProblems().size(), 1u);
}

TEST_F(LocalSettingsTest, WhatIsSavedReadsBackUnderItsNames) {
    const Share<FileSavingService> service = MakeShare<FileSavingService>();
    LocalData* const data = &Writable(*service->Load());
    data->CurrentLanguage = 3;
    data->PictureInPictureEnabled = false;  // always on until the tutorial is completed
    data->AudioVolumes.Set(SoundType::Music, 8);
    data->AddOnboardingStep("WELCOME");
    // A step added twice is kept once, as the single WELCOME in the text below shows.
    data->AddOnboardingStep("WELCOME");
    service->Save();
    // The file isn't there yet when Save() returns; it is read after two frames.
    Frame();
    Frame();

    const std::string text = Files::Read(File());
    // This fixes the order of the first fields and that an empty list is written as [] and not
    // left out.
    EXPECT_TRUE(text.starts_with(R"({"CompletedOnboardingSteps":["WELCOME"],"CodexPagesSeen":[])"))
        << text;
    EXPECT_NE(text.find(R"("Music":8)"), std::string::npos);
    EXPECT_NE(text.find(R"("Quality":2,"CurrentLanguage":3)"), std::string::npos);
    EXPECT_NE(text.find(R"("PictureInPictureEnabled":true)"), std::string::npos);
    const Share<const LocalData> read = MakeShare<FileSavingService>()->Load();
    EXPECT_EQ(read->CurrentLanguage, 3);
    EXPECT_EQ(*read->AudioVolumes.Find(SoundType::Music), 8);
    TakeProblems();
}

TEST_F(LocalSettingsTest, BrokenSettingsAreKeptAsideAndReplaced) {
    // Cut off in the middle, empty, and blank. The first still shows a language of 3, yet -1 comes
    // back: nothing is picked out of a damaged file.
    for (const char* broken : {"{ \"CurrentLanguage\": 3, ", "", "\n"}) {
        SCOPED_TRACE(broken);
        Files::Write(File(), broken);
        EXPECT_EQ(MakeShare<FileSavingService>()->Load()->CurrentLanguage, -1);
        // The name is free again after Load(), while a file that still begins with GameData
        // remains in the folder.
        EXPECT_FALSE(Files::Exists(File()));
        EXPECT_TRUE(std::ranges::any_of(Files::List(DataFolder::Path()), [](const auto& file) {
            return file.filename().string().starts_with("GameData");
        }));
        EXPECT_EQ(TakeProblems().size(), 2u) << "what is broken, and where it is kept";
    }
}

// Else whoever goes back to an older version would stand before the tutorial again.
TEST_F(LocalSettingsTest, AVolumeThatOnlyANewerVersionKnowsCostsNothingElse) {
    // An unknown volume name costs its own entry and one problem in the log; the volume after it
    // and the language are still read.
    Files::Write(File(), R"({"AudioVolumes":{"OF A NEWER GAME":5,"Music":8},"CurrentLanguage":3})");
    const Share<const LocalData> data = MakeShare<FileSavingService>()->Load();
    EXPECT_EQ(*data->AudioVolumes.Find(SoundType::Music), 8);
    EXPECT_EQ(data->CurrentLanguage, 3);
    EXPECT_EQ(TakeProblems().size(), 1u) << "the log says so";
}

TEST_F(LocalSettingsTest, WhatChangesDuringAWriteIsWrittenNext) {
    const Share<FileSavingService> service = MakeShare<FileSavingService>();
    // One frame after the first Save() its write may still be under way when 4 is saved. That
    // second save must neither be lost nor be overtaken by the 3.
    for (const int language : {3, 4}) {
        Writable(*service->Load()).CurrentLanguage = language;
        service->Save();
        Frame();
    }
    FrameLoop::RunFor(1);
    EXPECT_EQ(MakeShare<FileSavingService>()->Load()->CurrentLanguage, 4);
    TakeProblems();
}

TEST_F(LocalSettingsTest, WhatCouldNotBeSavedIsSavedAsSoonAsThereIsRoom) {
    const Share<FileSavingService> service = MakeShare<FileSavingService>();
    Writable(*service->Load()).CurrentLanguage = 3;
    // A folder takes the name that the new file needs on its way to GameData.json, so the save
    // fails for as long as it stands there.
    const std::filesystem::path inTheWay = DataFolder::Path() / "GameData.json.new";
    Files::CreateFolder(inTheWay);
    service->Save();
    FrameLoop::RunFor(1);
    Files::DeleteFolder(inTheWay);
    // Nobody calls Save() again: the service itself has to try once more within these ten seconds.
    FrameLoop::RunFor(10);
    EXPECT_EQ(MakeShare<FileSavingService>()->Load()->CurrentLanguage, 3);
    TakeProblems();
}

}  // namespace
}  // namespace Orvane
