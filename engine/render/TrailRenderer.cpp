#include "engine/render/TrailRenderer.h"

#include <algorithm>
#include <array>
#include <cmath>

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
    const float square = share * share;
    const float cube = square * share;
    return from * (2 * cube - 3 * square + 1) + fromSpeed * (cube - 2 * square + share) +
           to * (3 * square - 2 * cube) + toSpeed * (cube - square);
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
    const bool goesOn = std::exchange(_wasDrawing, IsDrawing) && !_points.empty();
    if (!IsDrawing) return;
    const Vector3 position = GetObject().Position();
    // The last point travels with the object until it is far enough from the one before it.
    const bool isStill = _points.size() > 1 && _points.back().IsJoined && goesOn &&
                         Distance(position, _points[_points.size() - 2].Position) < StepLength;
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

    const auto wayAt = [&](std::size_t i) {
        return (_points[std::min(i + 1, _points.size() - 1)].Position -
                _points[i > 0 ? i - 1 : 0].Position)
            .Normalized();
    };
    // What lies on the ground is rubbed off towards its sides and its ends.
    const auto strengthAt = [&](std::size_t i) {
        if (!LiesFlat) return 1.0f;
        const auto isEnd = [&](std::size_t point) {
            return point == 0 || point + 1 >= _points.size() || !_points[point].IsJoined ||
                   !_points[point + 1].IsJoined;
        };
        for (std::size_t steps = 0; steps < StepsOfEnd; ++steps)
            if (i < steps || isEnd(i - steps) || isEnd(i + steps))
                return float(steps) / float(StepsOfEnd);
        return 1.0f;
    };
    const auto edgesAt = [&](Vector3 place, Vector3 way, double time, float strength) {
        const float age = FadeSeconds > 0 ? float(now - time) / FadeSeconds : 1;
        const float half = 0.5f * Width * (1 + (EndWidth - 1) * age);
        const Vector3 side =
            Cross(way, LiesFlat ? Vector3::Up : viewer - place).Normalized() * half;
        PackedColor tint = Colors.At(age);
        tint.A = std::uint8_t(float(tint.A) * strength);
        PackedColor edge = tint;
        if (LiesFlat) edge.A = 0;
        return std::array{EffectVertex{place - side, {age, 0}, edge, {}},
                          EffectVertex{place - side * FullShare, {age, 0.2f}, tint, {}},
                          EffectVertex{place + side * FullShare, {age, 0.8f}, tint, {}},
                          EffectVertex{place + side, {age, 1}, edge, {}}};
    };
    for (std::size_t i = 1; i < _points.size(); ++i) {
        const Point& from = _points[i - 1];
        const Point& to = _points[i];
        if (!to.IsJoined) continue;
        // Seen from close by, a straight piece would be a step in the bend.
        const float length = Distance(from.Position, to.Position);
        const float nearness = 3 / std::max(Distance(to.Position, viewer), 0.3f);
        const int pieces = std::min(1 + int(length * nearness), 8);
        const Vector3 fromWay = wayAt(i - 1);
        const Vector3 toWay = wayAt(i);
        const float fromStrength = strengthAt(i - 1);
        const float toStrength = strengthAt(i);
        auto last = edgesAt(from.Position, fromWay, from.Time, fromStrength);
        for (int piece = 1; piece <= pieces; ++piece) {
            const float share = float(piece) / float(pieces);
            const auto next =
                edgesAt(Curve(from.Position, fromWay * length, to.Position, toWay * length, share),
                        Lerp(fromWay, toWay, share), std::lerp(from.Time, to.Time, double(share)),
                        std::lerp(fromStrength, toStrength, share));
            if (LiesFlat) {
                for (std::size_t strip = 0; strip + 1 < last.size(); ++strip)
                    effects.AddQuad({last[strip], last[strip + 1], next[strip + 1], next[strip]});
            } else {
                effects.AddQuad({last.front(), last.back(), next.back(), next.front()});
            }
            last = next;
        }
    }
}

}  // namespace Engine
