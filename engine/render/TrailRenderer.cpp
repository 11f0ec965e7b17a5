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
    const auto edgesAt = [&](Vector3 place, Vector3 way, double time) {
        const float age = FadeSeconds > 0 ? float(now - time) / FadeSeconds : 1;
        const float half = 0.5f * Width * (1 + (EndWidth - 1) * age);
        const Vector3 side =
            Cross(way, LiesFlat ? Vector3::Up : viewer - place).Normalized() * half;
        const PackedColor tint = Colors.At(age);
        return std::array{EffectVertex{place - side, {age, 0}, tint, {}},
                          EffectVertex{place + side, {age, 1}, tint, {}}};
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
        auto last = edgesAt(from.Position, fromWay, from.Time);
        for (int piece = 1; piece <= pieces; ++piece) {
            const float share = float(piece) / float(pieces);
            const auto next =
                edgesAt(Curve(from.Position, fromWay * length, to.Position, toWay * length, share),
                        Lerp(fromWay, toWay, share), std::lerp(from.Time, to.Time, double(share)));
            effects.AddQuad({last[0], last[1], next[1], next[0]});
            last = next;
        }
    }
}

}  // namespace Engine
