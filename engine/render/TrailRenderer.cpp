/*
 * Points are gathered where an object has been, and a ribbon is built through them. OnLate drops
 * the points that have faded, then moves the newest one along or adds another. Prepare turns the
 * list into rows of corners in World::Main().Effects: it splits the list where a point isn't
 * joined to the one before, bends each piece with Curve and links the rows with AddRow. Both read
 * Time::GameTime(), so a ribbon ages by the game's clock.
 */
#include "engine/render/TrailRenderer.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <span>

#include "engine/base/Time.h"
#include "engine/render/Camera.h"
#include "engine/render/EffectMaterials.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(TrailRenderer);

constexpr std::size_t StepsOfEnd = 4;  // in which a mark on the ground begins and ends
constexpr float FullShare = 0.6f;      // of its width, before it fades towards its sides

/// Between two places that are left and reached with these speeds.
Vector3 Curve(Vector3 from, Vector3 fromSpeed, Vector3 to, Vector3 toSpeed, float share) {
    // These are the weights of a cubic Hermite curve: at share 0 only `from` counts, at 1 only
    // `to`. Halfway both places weigh 0.5 and the speeds 0.125 and -0.125.
    const float square = share * share;
    const float cube = square * share;
    return from * (2 * cube - 3 * square + 1) + fromSpeed * (cube - 2 * square + share) +
           to * (3 * square - 2 * cube) + toSpeed * (cube - square);
}

/// Its corners from side to side, joined to those of the row before unless a ribbon begins here.
void AddRow(Effects& effects, std::span<const EffectVertex> corners, bool isFirst) {
    const auto next = std::uint32_t(effects.Vertices.size());
    const auto count = std::uint32_t(corners.size());
    effects.Vertices.insert(effects.Vertices.end(), corners.begin(), corners.end());
    if (isFirst) return;
    // The row before is found by counting back from this one, so the rows of a ribbon must follow
    // each other directly and have equally many corners. Each gap between neighbours gives two
    // triangles: 6 indices for two corners, 18 for four.
    for (std::uint32_t to = next; to + 1 < next + count; ++to) {
        const std::uint32_t from = to - count;
        effects.Indices.insert(effects.Indices.end(), {from, from + 1, to + 1, from, to + 1, to});
    }
    // The indices are credited to the batch that is last, so Effects::Begin has to come before the
    // first row.
    effects.Batches.back().IndexCount += 6 * (count - 1);
}

}  // namespace

void TrailRenderer::OnEnabled() {
    Join();
}

void TrailRenderer::OnDisabled() {
    Leave();
    Clear();
}

void TrailRenderer::OnLate() {
    const double now = Time::GameTime();
    while (!_points.empty() && now - _points.front().Time > FadeSeconds)
        _points.pop_front();
    // After a pause, or when no point is left, the new point isn't joined, so no ribbon stretches
    // across the gap.
    const bool goesOn = std::exchange(_wasDrawing, IsDrawing) && !_points.empty();
    if (!IsDrawing) return;
    const Vector3 position = GetObject().Position();
    // The last point travels with the object until it is far enough from the one before it.
    const bool isStill = _points.size() > 1 && _points.back().IsJoined && goesOn &&
                         Distance(position, _points[_points.size() - 2].Position) < StepLength;
    // With a StepLength of 0.1, an object 0.04 from the last point but one only moves the last
    // point; from 0.1 on it gets a new one. Either way the newest point has age 0.
    if (isStill)
        _points.back() = {position, now, true};
    else
        _points.push_back({position, now, goesOn});
}

void TrailRenderer::Prepare() {
    const Camera* camera = Camera::Main();
    if (_points.size() < 2 || !camera) return;
    Effects& effects = World::Main().Effects;
    effects.Begin(Material ? Material : TrailMaterial(), GetObject().Layer());
    const Vector3 viewer = camera->GetObject().Position();
    const double now = Time::GameTime();

    const auto addRow = [&](Vector3 place, Vector3 way, double time, float strength, bool isFirst) {
        const float age = FadeSeconds > 0 ? float(now - time) / FadeSeconds : 1;
        // With a Width of 0.2 and an EndWidth of 0, half the width shrinks from 0.1 at age 0 to
        // 0.05 at age 0.5.
        const float half = 0.5f * Width * (1 + (EndWidth - 1) * age);
        const Vector3 side =
            Cross(way, LiesFlat ? Vector3::Up : viewer - place).Normalized() * half;
        PackedColor tint = Colors.At(age);
        if (!LiesFlat)
            return AddRow(effects,
                          std::array{EffectVertex{place - side, {age, 0}, tint, {}},
                                     EffectVertex{place + side, {age, 1}, tint, {}}},
                          isFirst);
        // What lies on the ground is rubbed off towards its sides and its ends.
        tint.A = std::uint8_t(float(tint.A) * strength);
        PackedColor edge = tint;
        edge.A = 0;
        // The inner corners stand at 0.6 of the half width, so across the texture they lie at 0.5
        // ± 0.3, which is 0.2 and 0.8.
        AddRow(effects,
               std::array{EffectVertex{place - side, {age, 0}, edge, {}},
                          EffectVertex{place - side * FullShare, {age, 0.2f}, tint, {}},
                          EffectVertex{place + side * FullShare, {age, 0.8f}, tint, {}},
                          EffectVertex{place + side, {age, 1}, edge, {}}},
               isFirst);
    };
    for (std::size_t begin = 0, end = 0; begin < _points.size(); begin = end) {
        end = begin + 1;
        while (end < _points.size() && _points[end].IsJoined)
            ++end;
        // A lone point has no direction and gives no ribbon.
        if (end == begin + 1) continue;

        // The direction runs from the neighbour before to the one after, held inside this ribbon.
        // Taking the maximum before subtracting 1 keeps the unsigned index from wrapping at 0.
        const auto wayAt = [&](std::size_t i) {
            return (_points[std::min(i + 1, end - 1)].Position -
                    _points[std::max(i, begin + 1) - 1].Position)
                .Normalized();
        };
        // Counts points from the nearer end: in a ribbon of nine the strengths are 0, 0.25, 0.5,
        // 0.75, 1 and back down to 0.
        const auto strengthAt = [&](std::size_t i) {
            return float(std::min({i - begin, end - 1 - i, StepsOfEnd})) / float(StepsOfEnd);
        };
        Vector3 fromWay = wayAt(begin);
        addRow(_points[begin].Position, fromWay, _points[begin].Time, strengthAt(begin), true);
        for (std::size_t i = begin + 1; i < end; ++i) {
            const Point& from = _points[i - 1];
            const Point& to = _points[i];
            // Seen from close by, a straight piece would be a step in the bend.
            const float length = Distance(from.Position, to.Position);
            // A piece 0.5 long seen from 1 away has a nearness of 3 and is cut into 1 + int(1.5) =
            // 2. The 0.3 avoids a division by zero when the viewer stands on the point.
            const float nearness = 3 / std::max(Distance(to.Position, viewer), 0.3f);
            const int pieces = std::min(1 + int(length * nearness), 8);
            const Vector3 toWay = wayAt(i);
            for (int piece = 1; piece <= pieces; ++piece) {
                const float share = float(piece) / float(pieces);
                addRow(Curve(from.Position, fromWay * length, to.Position, toWay * length, share),
                       Lerp(fromWay, toWay, share), std::lerp(from.Time, to.Time, double(share)),
                       std::lerp(strengthAt(i - 1), strengthAt(i), share), false);
            }
            fromWay = toWay;
        }
    }
}

}  // namespace Engine
