/*
 * Checks what the cloud profile stores for its owner and for others, how it holds back saves, and
 * when the offline profile is removed. The fixture signs in anonymously and keeps the player's id,
 * by which Seen looks up public values. Calls to the profile are waited for, so their effect can
 * be checked right after.
 */
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "game/core/service/ServiceLocator.h"
#include "game/gamestate/CloudProfileService.h"
#include "game/gamestate/local/FileSavingService.h"
#include "support/CloudTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using GameStateSystem::CloudProfileService;
using Service::ServiceLocator;

class CloudProfileTest : public Cloud::CloudTest {
protected:
    CloudProfileTest() {
        Wait(Own().Accounts->SignInAnonymously());
        _player = Own().Accounts->PlayerId();
    }
    // An empty result means that nothing public is stored under the key, even if the owner has a
    // value there.
    std::optional<int> Seen(const std::string& key) {
        return Wait(_profile->LoadPublicDataOfPlayer<int>(key, _player));
    }

    Share<CloudProfileService> _profile = MakeShare<CloudProfileService>();
    std::string _player;
};

TEST_F(CloudProfileTest, PublicValuesAreStoredForOthersToo) {
    Wait(_profile->SaveData("Trophies", 7, true));
    // Saved without the flag for public values, so the owner can load it while Seen finds nothing.
    Wait(_profile->SaveData("Money", 3));
    EXPECT_EQ(Wait(_profile->LoadData<int>("Trophies")), 7);
    EXPECT_EQ(Wait(_profile->LoadData<int>("Money")), 3);
    EXPECT_EQ(Wait(_profile->LoadData<int>("Nothing")), std::nullopt);
    EXPECT_EQ(Seen("Trophies"), 7);
    EXPECT_EQ(Seen("Money"), std::nullopt);
    Wait(_profile->DeleteAllData());
    EXPECT_EQ(Seen("Trophies"), std::nullopt);
}

TEST_F(CloudProfileTest, HeldValuesAreWrittenAtOnceWhenForced) {
    // While saving is suspended both saves still come to an end, but nothing is written. Forcing
    // it writes the latest value, 8, without lifting the suspension first.
    _profile->SuspendSave(true);
    Wait(_profile->SaveData("Trophies", 7, true));
    Wait(_profile->SaveData("Trophies", 8, true));
    EXPECT_EQ(Seen("Trophies"), std::nullopt);
    Wait(_profile->ForceSave());
    EXPECT_EQ(Seen("Trophies"), 8);
}

TEST_F(CloudProfileTest, AFailedLoadIsNoEmptyAnswer) {
    // Makes one load fail. It has to throw, as an empty result would say that the player has no
    // such value.
    Switches().Of(Cloud::Call::LoadData).Failures = 1;
    EXPECT_THROW(Wait(_profile->LoadData<int>("Trophies")), InvalidOperation);
}

TEST_F(CloudProfileTest, TheOfflineProfileGoesOnlyOnceTheTutorialIsOver) {
    const auto offlineProfile = DataFolder::Path() / "OfflineProfile";
    for (const bool isOver : {false, true}) {
        // Made anew in each round, so that the second doesn't depend on what the first has left.
        Files::CreateFolder(offlineProfile);
        Files::Write(DataFolder::Path() / "GameData.json",
                     isOver ? R"({"CompletedOnboardingSteps":["ONBOARDING_COMPLETED"]})" : "{}");
        // The game data has to be on disk before this. Renewing drops the services of the round
        // before, so that the new save service starts from the file just written.
        ServiceLocator::Renew();
        Wait(ServiceLocator::Current().RegisterOrReplaceAsync<LocalSave::ISaveLoadService>(
            MakeShare<LocalSave::FileSavingService>()));
        Wait(_profile->OnRegistered());
        EXPECT_EQ(Files::Exists(offlineProfile), !isOver);
    }
    // Leaves no file saving service behind for the tests that follow.
    ServiceLocator::Renew();
}

}  // namespace
}  // namespace Orvane
