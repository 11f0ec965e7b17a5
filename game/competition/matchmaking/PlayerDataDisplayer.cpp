/*
 * Puts the name and flag on a card at once and the picture when it has loaded, with the leader
 * mark off until UpdateLeader says otherwise.
 */
#include "game/competition/matchmaking/PlayerDataDisplayer.h"

#include "engine/scene/Register.h"

namespace Orvane::Matchmaking {

REGISTER_COMPONENT(PlayerDataDisplayer);

Engine::Task<> PlayerDataDisplayer::Load(const GameStateSystem::PlayerData& profile,
                                         const std::string& name, PictureTask picture) {
    if (_playerNameText) _playerNameText->SetText(name);
    if (_countryFlagImage) _countryFlagImage->SetSprite(profile.GetCountryFlagSprite());
    UpdateLeader(false);
    return ShowPicture(std::move(picture));
}

Engine::Task<> PlayerDataDisplayer::ShowPicture(PictureTask load) {
    // Begun before the wait, so that a slow picture from an earlier Load finds its run outdated
    // and doesn't replace the newer one.
    const auto run = _loading.Begin();
    const Engine::Share<Engine::Picture> picture = co_await load;
    if (!run.IsOutdated() && _profilePictureImage) _profilePictureImage->SetSprite(picture);
}

void PlayerDataDisplayer::UpdateLeader(bool isLeader) {
    if (_leaderIndicator) _leaderIndicator->SetActive(isLeader);
}

}  // namespace Orvane::Matchmaking
