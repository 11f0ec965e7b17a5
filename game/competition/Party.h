#pragma once

#include <vector>

#include "game/cards/Team.h"
#include "game/competition/ParticipantType.h"

namespace Orvane::Parties {

struct Participant {
    std::string Name;
    Teams::Team Team;
    ParticipantType Type = ParticipantType::OPPONENT;
};

/// Who races against whom, where and how long.
class Party : public Engine::Counted {
public:
    std::vector<Participant> Participants;
    int LapCount = 3;
    int TrackLength = 0;  // of the real circuit, in m
};

}  // namespace Orvane::Parties
