/*
 * Shows one player's name, picture and flag in a row and carries out his buttons through the
 * friends service. Load has to come first, as the actions take the ID from the user data it
 * stores. An invitation holds a flag until its outcome is known and, if sent, has been on show for
 * a while; OnAsked then tells the list that the row may go.
 */
#include "game/social/lists/DataUserDisplayer.h"

#include "engine/base/Join.h"
#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/competition/OnPlayerComparisonRequested.h"
#include "game/social/OthersName.h"
#include "game/ui/popups/Ask.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(DataUserDisplayer);

using namespace Engine;

namespace {

// A free function with its own copies of ID and name, so that the answer still counts if the row
// is destroyed while the question is open.
Task<> AskAndBlock(std::string id, std::string name) {
    const bool isSure = co_await Ask({.Title = "Social.Block.Title",
                                      .Text = "Social.Block.Text",
                                      .Subject = std::move(name),
                                      .Yes = "Social.Block"});
    if (isSure)
        TellWhenItFails(
            Service::ServiceLocator::Current().Need<IFriendService>()->BlockUser(std::move(id)));
}

}  // namespace

Task<> DataUserDisplayer::Load(UserData userData, Share<GameStateSystem::PlayerData> playerData) {
    Debugger::OrvaneLogger::Log("[FRIENDS] Loading data from User ID: " + userData.ID);
    // Stored before the first wait, so that User() is already right while the picture loads.
    _userData = std::move(userData);
    const Share<Picture> picture = co_await playerData->GetProfilePictureSpriteAsync();
    if (!IsAlive()) co_return;
    if (_profilePicture) _profilePicture->Sprite = picture;
    if (_countryFlag) _countryFlag->Sprite = playerData->GetCountryFlagSprite();
    if (_username) _username->Text = OthersName(playerData->Name);
}

Share<IFriendService> DataUserDisplayer::Service() {
    return Service::ServiceLocator::Current().Need<IFriendService>();
}

void DataUserDisplayer::Invite() {
    // A second tap while the first is under way sends nothing.
    if (!_isBeingAsked) Ask().Forget("[FRIENDS] asking a player");
}

Task<> DataUserDisplayer::Ask() {
    constexpr float ToReadIt = 1.5f;  // s
    _isBeingAsked = true;
    const Task<bool> request = Service()->SendFriendRequest(_userData.ID);
    TellWhenItFails(request);
    // FailureOf waits first, so Result is read only from a request that succeeded. Without a
    // failure the answer can still be false, and then nothing is raised as invited.
    const bool isSent = !co_await FailureOf(request) && request.Result();
    if (isSent && IsAlive()) {
        _onInvited.Raise();
        co_await GameDelay(ToReadIt, DestructionToken());
    }
    // Cleared before OnAsked: the list answers that signal by checking IsBeingAsked, and would
    // keep the row otherwise.
    _isBeingAsked = false;
    OnAsked.Raise();
}

void DataUserDisplayer::Block() {
    AskAndBlock(_userData.ID, _username ? _username->Text : "").Forget("blocking a player");
}

void DataUserDisplayer::Unblock() {
    TellWhenItFails(Service()->UnblockUser(_userData.ID));
}

void DataUserDisplayer::Delete() {
    TellWhenItFails(Service()->RemoveFriend(_userData.ID));
}

void DataUserDisplayer::Compare() {
    // A row that Load has not filled has no ID, and its tap does nothing.
    if (!_userData.ID.empty())
        EventBus<OnPlayerComparisonRequested>::Raise({.PlayerID = _userData.ID, .LeagueID = {}});
}

}  // namespace Orvane::Friends
