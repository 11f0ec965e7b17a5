#include "game/cards/display/GameStatePlayerDisplayers.h"

#include "engine/scene/Register.h"
#include "game/core/text/CountryHelper.h"
#include "game/core/text/PlainName.h"

namespace Orvane::GameStateSystem {

REGISTER_COMPONENT(GameStatePlayerDisplayer);
REGISTER_COMPONENT(GameStateFlagDisplayer);
REGISTER_COMPONENT(GameStatePPDisplayer);
REGISTER_COMPONENT(GameStateTeamDisplayer);

// Each value follows the record in which it stands.
IGameStateData* GameStatePlayerDisplayer::LinkedData() const {
    const GameState& state = GameState::Current();
    switch (DisplayedValueType) {
        case ValueType::TotalTrophies:
            return state.SeriesPlayerData.Get();
        case ValueType::TeamScore:
            return state.AllTeamsData.Get();
        default:
            return state.Player.Get();
    }
}

void GameStatePlayerDisplayer::UpdateDisplays() {
    const GameState& state = GameState::Current();
    switch (DisplayedValueType) {
        case ValueType::TotalTrophies:
            return Write(state.SeriesPlayerData->GetTrophiesString(ShowIcon));
        case ValueType::Country:
            return Write(CountryHelper::GetLocalizedName(state.Player->Country));
        case ValueType::Name:
            return Write(PlainName(state.Player->Name));
        case ValueType::TeamScore:
            return Write(std::to_string(state.AllTeamsData->GetSelectedTeam().GetScore()));
    }
}

void GameStateFlagDisplayer::UpdateDisplays() {
    FlagImage->Sprite = GameState::Current().Player->GetCountryFlagSprite();
}

Engine::Task<> GameStatePPDisplayer::Load() {
    const Engine::Latest::Run run = _loads.Begin();
    const Engine::Share<Engine::Picture> picture =
        co_await GameState::Current().Player->GetProfilePictureSpriteAsync();
    if (!run.IsOutdated() && _profilePicture) _profilePicture->Sprite = picture;
}

void GameStateTeamDisplayer::UpdateDisplays() {
    Write(std::to_string(GameState::Current().AllTeamsData->GetSelectedTeam().GetScore()));
}

}  // namespace Orvane::GameStateSystem
