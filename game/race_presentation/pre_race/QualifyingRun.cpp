/*
 * Plays the qualifying as a run along the track, in which faster riders fill their line sooner.
 * The constructor sorts the riders and stretches their times; Advance then moves the clock,
 * updates each Fill and returns those who have just arrived. Advance and Skip share the Emitted
 * flags, so a rider is returned only once between them. An empty list is over from the start,
 * which keeps Advance from reading the last of no riders.
 */
#include "game/race_presentation/pre_race/QualifyingRun.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Orvane::Race {
namespace {

constexpr float MaxProgress = 1.25f;  // laps that each rider is shown

}  // namespace

QualifyingRun::QualifyingRun(std::vector<PilotQualifData> pilots, float loopDuration,
                             TrackCurvatureProfile profile, float timeSpreadMultiplier)
    : _pilots(std::move(pilots)),
      _trackProfile(std::move(profile)),
      _loopDuration(loopDuration),
      _isOver(_pilots.empty()) {
    std::ranges::stable_sort(_pilots, {}, &PilotQualifData::Time);
    // Who has no time arrives with the slowest who has one.
    constexpr float NoTime = std::numeric_limits<float>::max();
    // The list is sorted, so the last valid time found is the slowest; 1 remains if nobody has
    // one.
    float slowest = 1;
    for (const PilotQualifData& pilot : _pilots)
        if (pilot.Time > 0 && pilot.Time < NoTime) slowest = pilot.Time;
    for (PilotQualifData& pilot : _pilots) {
        const float best = std::min(_pilots.front().Time, slowest);
        // With times of 80, 82 and none and a multiplier of 3, the results are 80, 86 and 86.
        pilot.AdjustedTime = best + (std::min(pilot.Time, slowest) - best) * timeSpreadMultiplier;
    }
}

QualifyingRun::Riders QualifyingRun::Advance(float seconds) {
    if (_isOver) return {};
    Riders arrived;
    _time += seconds;
    const float progress = _loopDuration > 0 ? _time / _loopDuration : MaxProgress;
    const float longest = std::max(_pilots.back().AdjustedTime, 0.001f);
    _isOver = true;
    for (PilotQualifData& pilot : _pilots) {
        // The share of the loop a rider needs for a lap: 80 against a longest of 86 gives 0.93, so
        // in a loop of 10 s he arrives after 9.3 s and the slowest after 10 s.
        const float share = std::max(pilot.AdjustedTime / longest, 0.001f);
        const float laps = progress / share;
        // Lines run on past the arrival, and the run ends when the slowest has made MaxProgress
        // laps, here after 12.5 s.
        if (laps < MaxProgress) _isOver = false;
        pilot.Fill = _trackProfile.Evaluate(laps - std::floor(laps));
        if (progress >= share && !std::exchange(pilot.Emitted, true))
            arrived.push_back(pilot.Pilot);
    }
    return arrived;
}

QualifyingRun::Riders QualifyingRun::Skip() {
    Riders arrived;
    _isOver = true;
    for (PilotQualifData& pilot : _pilots) {
        pilot.Fill = 1;
        // Only those not yet returned by Advance are handed over.
        if (!std::exchange(pilot.Emitted, true)) arrived.push_back(pilot.Pilot);
    }
    return arrived;
}

float QualifyingRun::FillOf(PilotSlot slot) const {
    const auto found = std::ranges::find(_pilots, slot, &PilotQualifData::Slot);
    return found == _pilots.end() ? 0 : found->Fill;
}

}  // namespace Orvane::Race
