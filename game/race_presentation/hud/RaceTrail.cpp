/*
 * Records a rider's times along the race as marks sorted by distance, thinned out as they come,
 * and interpolates between them.
 */
#include "game/race_presentation/hud/RaceTrail.h"

#include <algorithm>
#include <cmath>

namespace Orvane::Race {
namespace {

constexpr float Step = 10;  // m between marks

}  // namespace

void RaceTrail::Add(float distance, float seconds) {
    const std::size_t count = _marks.size();
    // Keeps distances strictly rising, which the binary search and the division in TimeAt rely on.
    if (count > 0 && distance <= _marks.back().Distance) return;
    // After marks at 0, 10 and 14 m, one at 17 replaces 14, as 17 - 10 < 10; one at 21 then leaves
    // 17 in place.
    if (count > 1 && distance - _marks[count - 2].Distance < Step) _marks.pop_back();
    _marks.push_back({distance, seconds});
}

std::optional<float> RaceTrail::TimeAt(float distance) const {
    const auto next = std::ranges::lower_bound(_marks, distance, {}, &Mark::Distance);
    if (next == _marks.end()) return std::nullopt;
    if (next->Distance == distance) return next->Seconds;
    if (next == _marks.begin()) return std::nullopt;
    const Mark& last = *std::prev(next);
    const float share = (distance - last.Distance) / (next->Distance - last.Distance);
    return std::lerp(last.Seconds, next->Seconds, share);
}

}  // namespace Orvane::Race
