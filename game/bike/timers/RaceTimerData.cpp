/*
 * Keeps one rider's laps as a list of times, with an index to the one that is running. Updates add
 * to that lap, and the end of a lap appends the next one and carries over the time since the line
 * was crossed. ForceFinish() fills up the list for a race that is cut short and remembers how many
 * laps were really ridden.
 */
#include "game/bike/timers/RaceTimerData.h"

#include <algorithm>
#include <numeric>
#include <utility>

namespace Orvane::Race {

namespace {

// Nobody rides more laps than a timed session holds.
constexpr int UsualLaps = 128;

}  // namespace

void RaceTimerData::InitTimer() {
    _lapTimers.reserve(UsualLaps);
    _lapTimers.assign(1, 0.0f);
    _lapIndex = 0;
    _headStart = 0;
    _lapsBeforeTheEnd.reset();
    _isTimerActive = true;
}

void RaceTimerData::UpdateTimer(float seconds) {
    if (!_isTimerActive || _lapIndex < 0 || _lapIndex >= static_cast<int>(_lapTimers.size()))
        return;
    // The head start goes in with the first update of the new lap and is cleared by it, so it
    // counts once.
    _lapTimers[_lapIndex] += seconds + std::exchange(_headStart, 0.0f);
}

void RaceTimerData::StoreAndResetTimer(float ago) {
    // Moves the time since the line from the old lap to the next: 90.5 s with 0.25 s ago leaves
    // 90.25 s, and the new lap starts with 0.25 s.
    _lapTimers.back() -= ago;
    _lapTimers.push_back(0);
    _headStart = ago;
    ++_lapIndex;
}

void RaceTimerData::ForceFinish(float forcedTotalTime, int totalLaps) {
    _isTimerActive = false;
    // At least one lap is left to fill, so the division below never meets 0. For this totalLaps
    // has to be 1 or more.
    const int ridden = std::clamp(CompletedLaps(), 0, totalLaps - 1);
    _lapTimers.resize(ridden);
    // The running lap is already dropped here. With 3 of 5 laps ridden in 270 s and a forced total
    // of 470 s, the other two get 100 s each.
    const float left = std::max(forcedTotalTime - TotalTime(), 0.0f);
    _lapTimers.resize(totalLaps, left / static_cast<float>(totalLaps - ridden));
    _lapIndex = totalLaps - 1;
    _lapsBeforeTheEnd = ridden;
}

int RaceTimerData::CompletedLaps() const {
    // SetCurrentLap() can move the index beyond the list. The limit keeps the search for the best
    // lap inside it.
    return std::min(_lapsBeforeTheEnd.value_or(_lapIndex), static_cast<int>(_lapTimers.size()));
}

float RaceTimerData::CurrentLapTime() const {
    if (_lapIndex < 0 || _lapIndex >= static_cast<int>(_lapTimers.size())) return -1;
    return _lapTimers[_lapIndex];
}

int RaceTimerData::BestTimerIndex() const {
    const int completed = CompletedLaps();
    if (_lapTimers.size() < 2 || completed < 1) return -1;
    const auto best = std::min_element(_lapTimers.begin(), _lapTimers.begin() + completed);
    return static_cast<int>(best - _lapTimers.begin());
}

float RaceTimerData::BestTimer() const {
    const int best = BestTimerIndex();
    return best < 0 ? -1 : _lapTimers[best];
}

float RaceTimerData::PenultimateLapTime() const {
    if (_lapTimers.size() < 2 || _lapIndex < 1) return -1;
    return _lapTimers[_lapIndex - 1];
}

float RaceTimerData::TotalTime() const {
    return std::accumulate(_lapTimers.begin(), _lapTimers.end(), 0.0f);
}

}  // namespace Orvane::Race
