#pragma once

#include <string>

#include "game/records/PlayerData.h"
#include "game/records/teams/Team.h"
#include "game/terms/ParticipantType.h"

namespace Orvane::Parties {

/// One team in a race, and whose it is.
struct Participant {
    std::string ID;  // the owner's player ID; a number for a team of the championship
    Engine::Share<const GameStateSystem::PlayerData> Data;  // his public profile
    Teams::Team Team;
    std::int32_t Trophies = 0;
    ParticipantType Type = ParticipantType::OPPONENT;

    void SetType(ParticipantType newType) { Type = newType; }
    /// The player's is that of his profile. An opponent who has chosen none wears the shield of the
    /// bike that he rides here.
    Engine::Task<Engine::Share<Engine::Picture>> GetPictureAsync() const;
    std::string ToString() const;
};

}  // namespace Orvane::Parties
