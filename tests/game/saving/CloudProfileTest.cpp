/*
 * Checks how the cloud profile keeps a player's values through failures, restarts and a second
 * device. Saved values wait in the profile, go to the cloud together in one write, and are kept on
 * the device until that has worked. A new start sends what is left over, unless the cloud has
 * moved on since. The tests switch on failures and delays in the cloud, start several profiles for
 * one player, and compare what the owner loads with what others can see.
 */
#include "engine/assets/TextResources.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/device/Device.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/LoadingSpinnerEvent.h"
#include "game/core/online/ConnectivityRetryRequestEvent.h"
#include "game/core/online/Undisturbed.h"
#include "game/core/service/ServiceLocator.h"
#include "game/saving/AwayProfileService.h"
#include "game/saving/CloudProfileService.h"
#include "game/saving/FileSavingService.h"
#include "game/services/remote/OfflineRemoteDataService.h"
#include "support/CloudTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using GameStateSystem::CloudProfileService;
using GameStateSystem::OfflineProfileService;
using Service::ServiceLocator;

class CloudProfileTest : public Cloud::CloudTest {
protected:
    // The player's ID exists only after the sign-in, and the settings must be written before the
    // profile starts, since they decide how it treats the cloud.
    CloudProfileTest() {
        CloudTest::Wait(Own().Accounts->SignInAnonymously());
        _player = Own().Accounts->PlayerId();
        SetTutorial(true);
        _profile = Start();
    }
    ~CloudProfileTest() override { ServiceLocator::Renew(); }

    // Writes the settings file and then renews the locator, so that nothing read from the old file
    // stays in use. The saving service goes with the old locator and has to be registered again.
    static void SetTutorial(bool isOver) {
        Files::Write(DataFolder::Path() / "GameData.json",
                     isOver ? R"({"CompletedOnboardingSteps":["ONBOARDING_COMPLETED"]})" : "{}");
        ServiceLocator::Renew();
        ServiceLocator::Current().RegisterOrReplace<LocalSave::ISaveLoadService>(
            MakeShare<LocalSave::FileSavingService>());
    }
    /// A new start of the game, which an earlier one may outlive, as on a second device.
    static Share<CloudProfileService> Start() {
        auto profile = MakeShare<CloudProfileService>();
        Wait(profile->OnRegistered());
        return profile;
    }

    /// With frames, whose ends the stores wait for.
    template <class T>
    static T Wait(Task<T> task) {
        for (int frame = 0; frame < 1000 && !task.IsDone(); ++frame)
            FrameLoop::RunFrame(Time::PhysicsStep);
        // A failed task throws its error here, which the tests that expect an error rely on.
        return task.Result();
    }
    // Reads a value as another player would. One that is private or not yet written comes back
    // empty.
    std::optional<int> Seen(const std::string& key) {
        return Wait(_profile->LoadPublicDataOfPlayer<int>(key, _player));
    }
    // Reads a value as its owner through the given profile, which also sees what that profile
    // still holds back.
    static std::optional<int> Stored(const Share<CloudProfileService>& profile,
                                     const std::string& key) {
        return Wait(profile->LoadData<int>(key));
    }

    // The running start of the game. Tests that play a restart put a new one in its place.
    Share<CloudProfileService> _profile;
    std::string _player;
};

TEST_F(CloudProfileTest, SingleValuesGoAndANameIsOneWord) {
    Wait(_profile->SaveData("Money", 3));
    EXPECT_EQ(Wait(_profile->SavePlayerUsername("Ada Quint")), "Ada_Quint");
    EXPECT_EQ(Own().Accounts->PlayerName(), "Ada_Quint");
    EXPECT_TRUE(Wait(_profile->LoadAllData()).Contains("name"));
    Wait(_profile->DeleteData("Money"));
    EXPECT_FALSE(Wait(_profile->LoadAllData()).Contains("Money"));
    // A name of nothing but spaces is replaced by a made-up guest name instead of being refused.
    EXPECT_TRUE(Wait(_profile->SavePlayerUsername("  ")).starts_with("GUEST_"));
    EXPECT_EQ(TakeProblems().size(), 1u);
}

TEST_F(CloudProfileTest, PublicValuesAreStoredForOthersToo) {
    // This task is not waited for by itself. It is done once the next save is, since both values
    // go in one write.
    const Task<> money = _profile->SaveData("Money", 3);
    Wait(_profile->SaveData("Trophies", 7, true));
    EXPECT_TRUE(money.IsDone());  // they went together
    EXPECT_EQ(Stored(_profile, "Trophies"), 7);
    EXPECT_EQ(Stored(_profile, "Money"), 3);
    EXPECT_EQ(Stored(_profile, "Nothing"), std::nullopt);
    EXPECT_EQ(Seen("Trophies"), 7);
    EXPECT_EQ(Seen("Money"), std::nullopt);
    Wait(_profile->DeleteAllData());
    // Deleting everything must also clear the copy that others can read.
    EXPECT_EQ(Seen("Trophies"), std::nullopt);
}

TEST_F(CloudProfileTest, ATableGivesDefaultsAndSaysWhoReadsThem) {
    TextResources::Replace({{"DEFAULT_SAVE_DATA", R"({"Fields":[
        {"Name":"Trophies","defaultValue":"5","IsPublic":true},
        {"Name":"Money","defaultValue":"9","IsPublic":false}]})"}});
    ServiceLocator::Current().RegisterOrReplace<IRemoteDataService>(
        MakeShare<OfflineRemoteDataService>());
    EXPECT_EQ(Stored(_profile, "Trophies"), 5);
    // The save asks for a public value, but the table says that money is private, and the table
    // wins.
    Wait(_profile->SaveData("Money", 3, true));
    // Nobody has saved any trophies, yet others see the default too.
    EXPECT_EQ(Seen("Trophies"), 5);
    EXPECT_EQ(Seen("Money"), std::nullopt);
    TextResources::Replace({});
}

TEST_F(CloudProfileTest, HeldValuesAreWrittenAtOnceWhenForced) {
    _profile->SuspendSave(true);
    // While saving is suspended the task still finishes, so the caller is not held up, but nothing
    // has reached the cloud.
    Wait(_profile->SaveData("Trophies", 7, true));
    FrameLoop::RunFrame(Time::PhysicsStep);
    Wait(_profile->SaveData("Trophies", 8));  // what others read once, they go on reading
    // The owner already gets the held 8, whereas others see nothing until the forced write.
    EXPECT_EQ(Stored(_profile, "Trophies"), 8);
    EXPECT_EQ(Seen("Trophies"), std::nullopt);
    Wait(_profile->ForceSave());
    EXPECT_EQ(Seen("Trophies"), 8);
}

TEST_F(CloudProfileTest, AFailedLoadIsNoEmptyAnswer) {
    Switches().Of(Cloud::Call::LoadData).Failures = 1;
    // An empty answer would look like a player without records, who could then be given new ones
    // over the old.
    EXPECT_THROW(Stored(_profile, "Trophies"), InvalidOperation);
}

TEST_F(CloudProfileTest, WhatTheCloudDidNotTakeGoesWithTheNextWrite) {
    Switches().Of(Cloud::Call::SaveData).Failures = 1;
    EXPECT_THROW(Wait(_profile->SaveData("Trophies", 7, true)), InvalidOperation);
    // The trophies from the failed write are still held, with their public access, and go out
    // along with the money.
    Wait(_profile->SaveData("Money", 3));
    EXPECT_EQ(Seen("Trophies"), 7);
}

TEST_F(CloudProfileTest, WhoRidesIsAskedForTheNetworkAfterwards) {
    std::vector<Share<RetryAnswer>> questions;
    struct : Owner {
    } player;
    EventBus<ConnectivityRetryRequestEvent>::Register(
        player,
        [&](const ConnectivityRetryRequestEvent& request) { questions.push_back(request.Answer); });
    Device::Current().Network = Network::None;
    // The last argument lets the save ask the player about the network. With no network, it waits
    // until the question is answered.
    const Task<> asked = _profile->SaveData("Money", 1, false, true);
    while (questions.empty())
        FrameLoop::RunFrame(Time::PhysicsStep);
    std::optional<Undisturbed> race(std::in_place);  // which was being prepared
    // The network is still gone, but now that the race is on, the save ends without asking again.
    questions[0]->Completion.Settle(true);
    Wait(asked);

    Device::Current().Network = Network::Local;
    Switches().Of(Cloud::Call::SaveData) = {.ShortestDelay = 1, .LongestDelay = 1};
    bool isUnderWay = false;
    EventBus<LoadingSpinnerEvent>::Register(player, [&] { isUnderWay = true; });
    const Task<> underWay = _profile->SaveData("Money", 2, false, true);
    // The spinner shows that the write has begun, so the next save comes in while this one is
    // under way.
    while (!isUnderWay)
        FrameLoop::RunFrame(Time::PhysicsStep);
    const Task<> next = _profile->SaveData("Money", 3, false, true);
    Device::Current().Network = Network::None;
    Wait(underWay);
    Wait(next);
    // Both saves ended without the network, and the question about them is put off rather than
    // asked in the middle of the race.
    EXPECT_EQ(questions.size(), 1u);

    // The end of the race brings the question that was put off.
    race.reset();
    FrameLoop::RunFrame(Time::PhysicsStep);
    ASSERT_EQ(questions.size(), 2u);
    // The network must be back before the answer, so that the new try can succeed. The 3 then
    // reaches the cloud, and not the older 2.
    Device::Current().Network = Network::Local;
    questions[1]->Completion.Settle(true);
    Wait(_profile->ForceSave());
    EXPECT_EQ(Stored(Start(), "Money"), 3);
}

TEST_F(CloudProfileTest, WhatChangesDuringAWriteGoesWithTheNext) {
    Switches().Of(Cloud::Call::SaveData) = {.ShortestDelay = 1, .LongestDelay = 1};
    const Task<> first = _profile->SaveData("Money", 3, false, true);
    // A few frames let the first write begin. Without them both values would go together and there
    // would be nothing to test.
    for (int i = 0; i < 3; ++i)
        FrameLoop::RunFrame(Time::PhysicsStep);
    const Task<> second = _profile->SaveData("Money", 5);
    // Shows that the second value really came during the first write.
    EXPECT_FALSE(first.IsDone());
    Wait(first);
    Wait(second);
    // The end of the first write must not mark the money as stored, since the 5 was not part of
    // it.
    EXPECT_EQ(Stored(Start(), "Money"), 5);
}

TEST_F(CloudProfileTest, WhatAStopLeftUnsentIsSentByTheNextStart) {
    Switches().Of(Cloud::Call::SaveData).Failures = 1;
    EXPECT_THROW(Wait(_profile->SaveData("Trophies", 7, true)), InvalidOperation);
    // The new start finds the trophies on the device and sends them, though nobody saves them
    // again.
    _profile = Start();
    EXPECT_EQ(Seen("Trophies"), 7);

    // Not waited for here, so it can end after the next start has already put a newer value on the
    // device.
    const Task<> lastOne = _profile->SaveData("Money", 3);
    Wait(_profile->OnUnregistered());
    _profile = Start();
    _profile->SaveData("Money", 5).IgnoreFailure();
    Wait(lastOne);  // it leaves the next one's file alone
    EXPECT_EQ(Stored(Start(), "Money"), 5);
}

TEST_F(CloudProfileTest, AnOlderStartCanNotUndoWhatANewerOneStored) {
    Wait(_profile->SaveData("Money", 3));
    const auto newer = Start();
    Wait(newer->SaveData("Money", 5));
    // The newer start has written since this one last did, so the cloud no longer matches what the
    // older one knows, and its write is refused.
    EXPECT_THROW(Wait(_profile->SaveData("Money", 2)), InvalidOperation);
    // From then on the older start's saves end without an error, but they do not reach the cloud
    // either.
    Wait(_profile->SaveData("Money", 1));
    EXPECT_EQ(Stored(newer, "Money"), 5);
    EXPECT_EQ(Stored(Start(), "Money"), 5);
}

TEST_F(CloudProfileTest, WhatIsOutOfDateIsDroppedAndTheDeviceGoesOn) {
    Switches().Of(Cloud::Call::SaveData).Failures = 1;
    // Leaves a 3 on the device that did not reach the cloud.
    EXPECT_THROW(Wait(_profile->SaveData("Money", 3)), InvalidOperation);
    // Meanwhile on another device.
    Wait(Own().PlayerData->Save({{"GAME_STATE_MARK", "\"other\""}, {"Money", "7"}},
                                Cloud::Access::Private));
    _profile = Start();
    EXPECT_EQ(TakeProblems().size(), 1u);
    EXPECT_EQ(Stored(_profile, "Money"), 7);
    // The start has taken over the other device's mark, so its own writes are accepted again.
    Wait(_profile->SaveData("Money", 8));
    EXPECT_EQ(Stored(Start(), "Money"), 8);
}

TEST_F(CloudProfileTest, WithoutASignInNobodysNewRecordsReplaceTheOldOnes) {
    Wait(_profile->SaveData("Money", 3));
    const auto away = MakeShare<GameStateSystem::AwayProfileService>();  // there is no backup
    Wait(away->OnRegistered());
    TakeProblems();
    // With neither a sign-in nor a backup, these zeros belong to a player who knows nothing of his
    // old records. Neither way of saving may carry them to the cloud later.
    Wait(away->SaveData("Money", 0));
    Wait(away->SaveAll({{"Money", 0}}, {}));
    Wait(away->OnUnregistered());
    EXPECT_EQ(Stored(Start(), "Money"), 3);
}

TEST_F(CloudProfileTest, InTheTutorialNothingIsWrittenBeforeTheWholePlayer) {
    const auto offlineProfile = DataFolder::Path() / "OfflineProfile";
    Wait(_profile->SaveData("Money", 3));
    Files::CreateFolder(offlineProfile);
    SetTutorial(false);
    const auto profile = Start();
    // The tutorial is not over, so the values of an offline game may still be needed and the start
    // leaves them alone.
    EXPECT_TRUE(Files::Exists(offlineProfile));
    Wait(profile->SaveData("Money", 9));
    Wait(profile->ForceSave());
    // Even a forced save stays on the device during the tutorial, so the older game in the cloud
    // is still whole.
    EXPECT_EQ(Stored(_profile, "Money"), 3);
    EXPECT_EQ(Stored(profile, "Money"), 3);  // what is looked for is the older game
    const auto afterStop = MakeShare<OfflineProfileService>();
    Wait(afterStop->OnRegistered());
    // The 9 was kept in the offline profile, where the game finds it after a stop in the tutorial.
    EXPECT_EQ(Wait(afterStop->LoadData<int>("Money")), 9);
    // Saving the whole player at once is what replaces the older game, so the cloud does not end
    // up with a mix of the two.
    Wait(profile->SaveAll({{"Money", 10}}, {}));
    EXPECT_EQ(Stored(_profile, "Money"), 10);

    SetTutorial(true);
    Start();
    // Once the tutorial is over, a start clears the offline values away, as they could otherwise
    // be taken for newer ones.
    EXPECT_FALSE(Files::Exists(offlineProfile));
}

}  // namespace
}  // namespace Orvane
