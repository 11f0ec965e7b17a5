/*
 * Reads a player's teams from JSON and ties them to their key in the game state.
 */
#include "game/cards/AllTeamsData.h"

#include "engine/base/Json.h"
#include "game/core/constants/Keys.h"

namespace Orvane::Teams {

using Engine::Share;

AllTeamsData::AllTeamsData() : IGameStateData(Keys::GAME_STATE_TEAM) {}

Share<AllTeamsData> AllTeamsData::FromJson(std::string_view json) {
    // No text gives null instead of a parse, so callers must check.
    if (json.empty()) return nullptr;
    return Engine::MakeShare<AllTeamsData>(
        Engine::FromJson<AllTeamsData>(json, "a player's teams"));
}

}  // namespace Orvane::Teams
