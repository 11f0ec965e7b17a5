#pragma once

#include <vector>

#include "game/race_presentation/pre_race/PilotSlot.h"
#include "game/race_presentation/pre_race/TrackCurvatureProfile.h"
#include "game/records/teams/Pilot.h"

namespace Orvane::Race {

struct PilotQualifData {
    Engine::Share<Orvane::Pilot> Pilot;
    PilotSlot Slot = PilotSlot::PlayerA;
    float Time = 0;          // s of his qualifying lap; the largest number without one
    float AdjustedTime = 0;  // s, with larger gaps
    float Fill = 0;          // share of the track's line that he covers
    bool Emitted = false;    // he has arrived, and everybody knows
};

/// Tells a qualifying in a few seconds: four riders run round the circuit, each at the pace of his
/// lap, so that the fastest arrives first. They run on a little.
class QualifyingRun {
public:
    using Riders = std::vector<Engine::Share<Pilot>>;

    QualifyingRun() = default;
    /// The slowest needs `loopDuration` seconds for his lap.
    QualifyingRun(std::vector<PilotQualifData> pilots, float loopDuration,
                  TrackCurvatureProfile profile, float timeSpreadMultiplier = 1.25f);

    /// Gives those who have just arrived, the fastest first.
    Riders Advance(float seconds);
    /// All arrive at once.
    Riders Skip();
    bool IsOver() const { return _isOver; }
    float FillOf(PilotSlot slot) const;

private:
    std::vector<PilotQualifData> _pilots;  // the fastest first
    TrackCurvatureProfile _trackProfile;
    float _loopDuration = 0;
    float _time = 0;  // s
    bool _isOver = true;
};

}  // namespace Orvane::Race
