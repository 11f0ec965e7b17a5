#pragma once

#include "engine/cloud/PlayerQuery.h"
#include "game/records/competition/Participant.h"

/// What other players have saved is outside input: whatever of it can't be used is replaced, and
/// nothing of it fails.
namespace Orvane::Matchmaking {

std::shared_ptr<Parties::Participant> CreateParticipantFromEntity(
    const Engine::Cloud::FoundPlayer& candidate, Parties::ParticipantType type);

/// Of his selected team; none when it can't be read.
std::optional<std::uint32_t> TeamScoreOf(const Engine::Cloud::FoundPlayer& candidate);

}  // namespace Orvane::Matchmaking
