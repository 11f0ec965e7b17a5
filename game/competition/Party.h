#pragma once

#include <vector>
#include "game/competition/Participant.h"

namespace Orvane::Parties {

/// Who races against whom, where and how long.
class Party : public Engine::Counted {
public:
    std::vector<Participant> Participants;
    int LapCount = 3;
    int TrackLength = 0;  // of the real circuit, in m
};

}  // namespace Orvane::Parties
