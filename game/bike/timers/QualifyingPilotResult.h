#pragma once

#include <vector>

#include "game/records/teams/Pilot.h"
#include "game/terms/ParticipantType.h"

namespace Orvane::Race {

/// How luck had it.
enum class LapQuality { Usual, Great, Faulty };

/// One rider's qualifying lap.
struct QualifyingPilotResult : Engine::Counted {
    Engine::Share<Orvane::Pilot> Pilot;
    Parties::ParticipantType ParticipantType = Parties::ParticipantType::OPPONENT;
    std::vector<float> MicroSectorTimes;  // s since the lap's start
    float TotalTime = 0;                  // s; the largest number for who did not finish
    LapQuality Quality = LapQuality::Usual;
    int Position = 0;  // from 1, once all are sorted
};

}  // namespace Orvane::Race
