/*
 * Checks what happens when the player signs in to a platform account that already belongs to
 * another saved game. The fixture saves that other game through a second backend; a test then
 * signs in, either during the start or by the button in the settings, and taps one of two answers.
 * The name in the player's record tells which game was kept.
 */
#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "engine/cloud/local/LocalBackend.h"
#include "engine/cloud/local/LocalGamesPlatform.h"
#include "game/boot/auth/AuthSystem.h"
#include "game/menu/settings/SocialLoginButton.h"
#include "game/records/GameState.h"
#include "game/records/Keys.h"
#include "game/records/PlayerData.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

using namespace Engine;

/// The device's user has an account on the games platform to which another game is tied.
class PlayerChoiceTest : public GameTest {
protected:
    PlayerChoiceTest() : GameTest({.Player = "rich"}) {
        const std::filesystem::path home = DataFolder::Path();
        // The second backend is made while the data folder points elsewhere, but its store path
        // still leads into the home folder. The folder is set back before anything else uses it.
        DataFolder::Set(home / "other");
        const Cloud::Backend other =
            Cloud::LocalBackend({.Store = (home / "Cloud/Store.db").string()}).Parts();
        DataFolder::Set(home);
        // The current backend issues the code and the other one redeems it, which ties "rider" to
        // the other game. The tests sign in as the same user.
        Wait(other.Accounts->SignInWithPlatform(
            Cloud::LocalBackend::Current().Codes()->Issue("rider")));
        const Cloud::IPlayerData::Values player{
            {std::string(Keys::GAME_STATE_PLAYER), R"({"Name":"Other"})"}};
        const Cloud::IPlayerData::Values cards{
            {std::string(Keys::GAME_STATE_INVENTORY), R"({"Items":[{"ID":4097},{"ID":4098}]})"}};
        Wait(other.PlayerData->Save(player, Cloud::Access::Public));
        Wait(other.PlayerData->Save(player, Cloud::Access::Private));
        Wait(other.PlayerData->Save(cards, Cloud::Access::Private));
    }

    /// The platform lets him in from the start on.
    void StartSignedIn() {
        // Written before the restart, so that the new start finds it.
        Files::Write(DataFolder::Path() / "settings.json",
                     R"({"GamesPlatform":{"SignIn":"Success","UserId":"rider"}})");
        StartAgain();
        ReachMenu();
    }

    // The button is the last part of the path, KeepNew or TakeBack. Whichever is tapped, the
    // account has to be tied afterwards.
    void Answer(const char* button) {
        Wait(Script::PlayLine(std::string("tap OlderGame/Card/Buttons/") + button));
        FrameLoop::RunFor(3);
        ReachMenu();
        EXPECT_TRUE(AuthSystem::IsTiedToPlatform());
        TakeProblems();
    }
};

TEST_F(PlayerChoiceTest, IsAskedInTheMenuAndTheGameIsNotTiedBefore) {
    StartSignedIn();
    // Waiting for the button shows that the question is up, so the next check is made while it is
    // still unanswered.
    EXPECT_NO_THROW(Wait(Script::Find("OlderGame/Card/Buttons/KeepNew")));
    EXPECT_FALSE(AuthSystem::IsTiedToPlatform());
    Answer("KeepNew");
    EXPECT_EQ(Record<PlayerData>().Name, "Wolfenbrock-Maximilian");
}

TEST_F(PlayerChoiceTest, MayBeTheOtherGame) {
    StartSignedIn();
    Answer("TakeBack");
    EXPECT_EQ(Record<PlayerData>().Name, "Other");
}

TEST_F(PlayerChoiceTest, FollowsTheButtonInTheSettings) {
    // The platform is replaced while the menu is already running, so it is the button's login that
    // leads to the question.
    Cloud::IGamesPlatform::Current() = MakeShare<Cloud::LocalGamesPlatform>(
        Cloud::LocalPlatformUser{Cloud::PlatformSignIn::Success, "", "rider"},
        Cloud::LocalBackend::Current().Codes());
    Scenes::FindFirst<SocialLoginButton>()->Login();
    Answer("KeepNew");
    EXPECT_EQ(Record<PlayerData>().Name, "Wolfenbrock-Maximilian");
}

}  // namespace
}  // namespace Orvane
