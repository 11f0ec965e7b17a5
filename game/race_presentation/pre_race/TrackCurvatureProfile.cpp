/*
 * Turns the closed line of a circuit into two matching tables, one of distance and one of time,
 * both as shares of the lap. The constructor measures the turn at each point, makes it a
 * curvature, smooths that over the neighbours and gets a speed from it; length divided by speed
 * then gives the time of each piece. Evaluate looks up a share of time in one table and reads the
 * distance from the other. Everything is worked out once, so later calls only read.
 */
#include "game/race_presentation/pre_race/TrackCurvatureProfile.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "engine/base/Log.h"

namespace Orvane::Race {
namespace {

using Engine::Vector3;

// With 2, five points count, with weights 1/3, 1/2, 1, 1/2 and 1/3.
constexpr int Window = 2;  // points to each side over which a bend is felt
constexpr float MinSpeed = 0.2f;
constexpr float SharpestTurn = 90;  // degrees between two pieces of the line
constexpr float LeastCurvature = 0.05f;

/// In degrees.
float TurnAt(const std::vector<Vector3>& line, std::size_t point) {
    // The line is closed, so the first point has the last one before it. Adding count before
    // taking 1 away keeps the unsigned index from wrapping below zero.
    const std::size_t count = line.size();
    const Vector3 in = (line[point] - line[(point + count - 1) % count]).Normalized();
    const Vector3 out = (line[(point + 1) % count] - line[point]).Normalized();
    // Where two neighbouring points coincide there is no direction to compare, so the point counts
    // as straight.
    if (in == Vector3::Zero || out == Vector3::Zero) return 0;
    constexpr float ToDegrees = 57.29578f;
    // Rounding can push the dot product of two unit vectors just past 1, where acos gives NaN;
    // hence the clamp.
    return std::acos(std::clamp(Engine::Dot(in, out), -1.0f, 1.0f)) * ToDegrees;
}

// The power below 1 makes gentle bends count for more: 45 degrees gives 0.5 to the power of 0.6,
// about 0.66, and from 90 degrees on it is 1.
float CurvatureOf(float turn) {
    return std::max(std::pow(std::min(turn / SharpestTurn, 1.0f), 0.6f), LeastCurvature);
}

/// Neighbours count the less the farther they are.
float Smoothed(const std::vector<float>& values, std::size_t at) {
    const int count = static_cast<int>(values.size());
    float sum = 0;
    float weights = 0;
    for (int offset = -Window; offset <= Window; ++offset) {
        const float weight = 1 / static_cast<float>(std::abs(offset) + 1);
        // In C++ the remainder of a negative number is negative, so count is added and the
        // remainder taken again: offset -2 at point 0 of 10 gives -2, then 8.
        const int index = ((static_cast<int>(at) + offset) % count + count) % count;
        sum += values[static_cast<std::size_t>(index)] * weight;
        weights += weight;
    }
    return sum / weights;
}

}  // namespace

TrackCurvatureProfile::TrackCurvatureProfile(const std::vector<Vector3>& line) {
    if (line.size() <= 2) return;
    std::vector<float> curvature;
    for (std::size_t point = 0; point < line.size(); ++point) {
        _turns.push_back(TurnAt(line, point));
        curvature.push_back(CurvatureOf(_turns.back()));
    }

    float distance = 0;
    float time = 0;
    _dist = {0};
    _time = {0};
    for (std::size_t point = 0; point < line.size(); ++point) {
        // A single right angle among straight neighbours is smoothed to about 0.41, which gives a
        // speed of about 0.68. On a long straight the curvature stays at 0.05 and the speed at
        // 0.96.
        const float ease = std::clamp(1 - Smoothed(curvature, point), 0.0f, 1.0f);
        _speed.push_back(MinSpeed + (1 - MinSpeed) * ease);
        const float length = (line[(point + 1) % line.size()] - line[point]).Length();
        _dist.push_back(distance += length);
        _time.push_back(time += length / _speed.back());
    }
    // The time is zero here too, so the divisions below would fail. With empty tables Evaluate
    // gives its input back.
    if (distance <= 0) {  // all in one place
        _dist.clear();
        _time.clear();
        return;
    }
    for (float& share : _dist)
        share /= distance;
    for (float& share : _time)
        share /= time;
}

float TrackCurvatureProfile::Evaluate(float time) const {
    if (_time.size() < 2) return time;
    time = std::clamp(time, 0.0f, 1.0f);
    // The search starts at the second entry, so that there is one before the found one. With times
    // 0, 0.2, 0.6, 1 and distances 0, 0.4, 0.7, 1, a time of 0.4 lies halfway through the second
    // piece and gives 0.55.
    const auto found = std::lower_bound(_time.begin() + 1, _time.end(), time);
    if (found == _time.end()) return 1;
    const auto next = static_cast<std::size_t>(found - _time.begin());
    const float length = _time[next] - _time[next - 1];
    const float share = length > 0 ? std::clamp((time - _time[next - 1]) / length, 0.0f, 1.0f) : 0;
    return _dist[next - 1] + share * (_dist[next] - _dist[next - 1]);
}

float TrackCurvatureProfile::GetSpeed(int point) const {
    return _speed.empty() ? 1 : _speed[static_cast<std::size_t>(point) % _speed.size()];
}

void TrackCurvatureProfile::DebugField() const {
    std::string text = "===== CURVATURE / SPEED =====\n";
    for (std::size_t i = 0; i < _speed.size(); ++i) {
        // The angle is the point's own but the speed is smoothed, so a lone right angle at about
        // 0.68 is logged as a transition.
        const char* const kind = _speed[i] < 0.3f   ? "CURVE"
                                 : _speed[i] < 0.7f ? "TRANSITION"
                                                    : "STRAIGHT";
        text += fmt::format("i={} | ang={:.1f} | speed={:.2f} {}\n", i, _turns[i], _speed[i], kind);
    }
    Engine::Log::Info(text + "=============================");
}

}  // namespace Orvane::Race
