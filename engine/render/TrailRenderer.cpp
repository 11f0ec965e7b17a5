#include "engine/render/TrailRenderer.h"

#include "engine/base/Time.h"
#include "engine/render/Camera.h"
#include "engine/render/EffectMaterials.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(TrailRenderer);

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

    const auto sideOf = [&](std::size_t i) {
        const Vector3 way = _points[std::min(i + 1, _points.size() - 1)].Position -
                            _points[i > 0 ? i - 1 : 0].Position;
        return Cross(way, LiesFlat ? Vector3::Up : viewer - _points[i].Position).Normalized();
    };
    const auto corner = [&](std::size_t i, float side) {
        const float age = FadeSeconds > 0 ? float(now - _points[i].Time) / FadeSeconds : 1;
        const float half = 0.5f * Width * (1 + (EndWidth - 1) * age);
        return EffectVertex{.Position = _points[i].Position + sideOf(i) * (half * side),
                            .TexCoord = {age, side * 0.5f + 0.5f},
                            .Tint = Colors.At(age),
                            .Offset = {}};
    };
    for (std::size_t i = 1; i < _points.size(); ++i)
        if (_points[i].IsJoined)
            effects.AddQuad({corner(i - 1, -1), corner(i - 1, 1), corner(i, 1), corner(i, -1)});
}

}  // namespace Engine
