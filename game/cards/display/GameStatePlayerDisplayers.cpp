/*
 * Fills the parts of a player's header from the current game state: texts, flag, profile picture
 * and team score. The base class's Follow asks LinkedData for the record, stops if it is null, and
 * otherwise calls UpdateDisplays, at once and on changes. The flag, picture and team displayers
 * read through Record, while GameStatePlayerDisplayer picks both record and text by its
 * DisplayedValueType.
 */
#include "game/cards/display/GameStatePlayerDisplayers.h"

#include "engine/scene/Register.h"
#include "game/core/text/CountryHelper.h"
#include "game/core/text/PlainName.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/records/PlayerData.h"
#include "game/records/SeriesPlayerData.h"

namespace Orvane::GameStateSystem {

REGISTER_COMPONENT(GameStatePlayerDisplayer);
REGISTER_COMPONENT(GameStateFlagDisplayer);
REGISTER_COMPONENT(GameStatePPDisplayer);
REGISTER_COMPONENT(GameStateTeamDisplayer);

// Each value follows the record in which it stands.
const IGameStateData* GameStatePlayerDisplayer::LinkedData() const {
    const GameState& state = GameState::Current();
    switch (DisplayedValueType) {
        case ValueType::TotalTrophies:
            return state.SeriesPlayerData.Get();
        case ValueType::TeamScore:
            return state.AllTeamsData.Get();
        // Country and Name both stand in the player record. The choice here has to match
        // UpdateDisplays, which dereferences the chosen record without a null test of its own.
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
    FlagImage->Sprite = Record<PlayerData>().GetCountryFlagSprite();
}

Engine::Task<> GameStatePPDisplayer::Load() {
    const Engine::Latest::Run run = _loads.Begin();
    const Engine::Share<Engine::Picture> picture =
        co_await Record<PlayerData>().GetProfilePictureSpriteAsync();
    // The picture arrives after a wait, so one from an overtaken load is dropped, and the image is
    // tested only now because it may have gone meanwhile.
    if (!run.IsOutdated() && _profilePicture) _profilePicture->Sprite = picture;
}

void GameStateTeamDisplayer::UpdateDisplays() {
    Write(std::to_string(Record<AllTeamsData>().GetSelectedTeam().GetScore()));
}

}  // namespace Orvane::GameStateSystem
