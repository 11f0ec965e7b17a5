/*
 * Turns points into a dense row of positions, each with its distance from the start along the row.
 * The constructor does all the curve work; At and DirectionAt only search the samples by distance.
 * Equal steps in distance therefore give nearly equal steps in space, however unevenly the points
 * lie.
 */
#include "engine/animation/SmoothPath.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr int SamplesPerPoint = 16;

// The roots of the distances as times between points: unlike even times, they make no loops where
// points stand close together.
Vector3 Between(Vector3 before, Vector3 a, Vector3 b, Vector3 after, float t) {
    // The lower bound keeps points that coincide from causing a division by zero.
    const auto time = [](Vector3 from, Vector3 to) {
        return std::max(std::sqrt(Distance(from, to)), 1e-4f);
    };
    const float t1 = time(before, a);
    const float t2 = time(a, b);
    const float t3 = time(b, after);
    // Slopes at a and b, scaled to the span between them. With even times slopeA becomes (b -
    // before) / 2, half the way between the neighbours.
    const Vector3 slopeA = b - a + ((a - before) / t1 - (b - before) / (t1 + t2)) * t2;
    const Vector3 slopeB = b - a + ((after - b) / t3 - (after - a) / (t2 + t3)) * t2;
    const float u = t * t;
    const float v = u * t;
    // The weights give exactly a at t = 0 and exactly b at t = 1, so the curve passes through its
    // points and the spans join.
    return a * (2 * v - 3 * u + 1) + slopeA * (v - 2 * u + t) + b * (3 * u - 2 * v) +
           slopeB * (v - u);
}

}  // namespace

SmoothPath::SmoothPath(std::vector<Vector3> points, bool isClosed) {
    if (points.empty()) return;
    const int count = static_cast<int>(points.size());
    const auto point = [&](int i) {
        // Adding count keeps the remainder from being negative: of 4 points, -1 is the last and 5
        // the second.
        if (isClosed) return points[static_cast<std::size_t>((i + count) % count)];
        // Beyond its ends the way goes on as it was.
        if (i < 0) return 2 * points[0] - points[1];
        // Mirrors the last but one point at the last: 0 and 10 continue with 20.
        if (i >= count) return 2 * points[points.size() - 1] - points[points.size() - 2];
        return points[static_cast<std::size_t>(i)];
    };
    _samples.push_back({points[0], 0});
    // A closed path has one more span, from the last point back to the first. A single point on an
    // open path has none, so the lambda isn't asked for a second point.
    for (int i = 0; i < (isClosed ? count : count - 1); ++i) {
        for (int step = 1; step <= SamplesPerPoint; ++step) {
            const float t = static_cast<float>(step) / SamplesPerPoint;
            const Vector3 position = Between(point(i - 1), point(i), point(i + 1), point(i + 2), t);
            // This reference is read for the last time before push_back can move the samples.
            const Sample& last = _samples.back();
            _samples.push_back({position, last.Distance + Distance(last.Position, position)});
        }
    }
}

// Leaving the first and last sample out of the search means the result always has one before it
// and is never the end. With distances 0, 1 and 2, a distance of 1 or of 5 gives the last sample.
// Needs at least two samples, which both callers check.
const SmoothPath::Sample* SmoothPath::After(float distance) const {
    const auto after =
        std::upper_bound(_samples.begin() + 1, _samples.end() - 1, distance,
                         [](float d, const Sample& sample) { return d < sample.Distance; });
    return &*after;
}

Vector3 SmoothPath::At(float distance) const {
    if (_samples.empty()) return {};
    if (_samples.size() == 1 || distance <= 0) return _samples.front().Position;
    if (distance >= Length()) return _samples.back().Position;
    const Sample* after = After(distance);
    const Sample* before = after - 1;
    const float span = after->Distance - before->Distance;
    return Lerp(before->Position, after->Position,
                span > 0 ? (distance - before->Distance) / span : 1);
}

// Distances beyond the ends give the direction of the first or last piece, as After stays within
// the samples.
Vector3 SmoothPath::DirectionAt(float distance) const {
    if (_samples.size() < 2) return {};
    const Sample* after = After(distance);
    return (after->Position - (after - 1)->Position).Normalized();
}

}  // namespace Engine
