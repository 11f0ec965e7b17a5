#include "engine/render/LodGroup.h"

#include <algorithm>

#include "engine/render/Camera.h"
#include "engine/render/Detail.h"
#include "engine/render/EffectMaterials.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(LodGroup);

// Looked at from this close, a thing casts its own shadow and takes it too. From further away the
// coarsest version does the casting, which saves half of all triangles.
constexpr float CloseHeight = 0.3f;  // share of the screen's height

}  // namespace

void LodGroup::OnEnabled() {
    // Before the renderers, which hand on what this decides.
    Join(Turn::First);
}

void LodGroup::OnDisabled() {
    Leave();
    for (std::size_t i = 0; i < _levels.size(); ++i)
        for (const Ref<MeshRenderer>& renderer : _levels[i].Renderers)
            if (renderer)
                renderer->_isLevelShown = renderer->_isLevelShadow = renderer->_isLevelLit = true;
}

void LodGroup::Prepare() {
    if (_levels.empty()) return;
    if (_size == 0) {
        Box bounds;
        for (const Ref<MeshRenderer>& renderer : _levels[0].Renderers)
            if (renderer) bounds.Add(renderer->WorldBounds());
        _size = std::max({bounds.Size().X, bounds.Size().Y, bounds.Size().Z, 0.01f});
    }
    const float height = Camera::LargestHeight(GetObject(), _size);
    const float wanted = height * Detail::Current().DetailDistance;
    std::size_t level = 0;
    while (level + 1 < _levels.size() && wanted < _levels[level].Height)
        ++level;
    Show(level, height > CloseHeight);
    if (Detail::Current().ShadowMapSize == 0) AddSoftShadow();
}

// Without real shadows, a dark spot keeps things on the ground. What has levels of detail moves
// about; the rest does without.
void LodGroup::AddSoftShadow() const {
    constexpr float Lift = 0.03f;  // metres, so that the ground does not cover it
    constexpr float Darkness = 0.45f;
    const auto& finest = _levels.front().Renderers;
    const float opacity = finest.empty() || !finest.front() ? 1 : finest.front()->Opacity;
    const Object& object = GetObject();
    const Vector3 along = object.Forward() * (_size * 0.55f);
    const Vector3 aside = Cross(Vector3::Up, object.Forward()).Normalized() * (_size * 0.3f);
    const Vector3 middle = object.Position() + Vector3::Up * Lift;
    const auto corner = [&](float x, float y) {
        return EffectVertex{.Position = middle + aside * x + along * y,
                            .TexCoord = {x * 0.5f + 0.5f, y * 0.5f + 0.5f},
                            .Tint = Color{0, 0, 0, Darkness * opacity},
                            .Offset = {}};
    };
    Effects& effects = World::Main().Effects;
    effects.Begin(ParticleMaterial(), object.Layer());
    effects.AddQuad({corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1)});
}

void LodGroup::Show(std::size_t level, bool isClose) {
    const std::size_t casting = isClose ? level : _levels.size() - 1;
    // A renderer may serve several levels.
    for (const LodLevel& each : _levels)
        for (const Ref<MeshRenderer>& renderer : each.Renderers)
            if (renderer) renderer->_isLevelShown = renderer->_isLevelShadow = false;
    for (const Ref<MeshRenderer>& renderer : _levels[casting].Renderers)
        if (renderer) renderer->_isLevelShadow = true;
    for (const Ref<MeshRenderer>& renderer : _levels[level].Renderers) {
        if (!renderer) continue;
        renderer->_isLevelShown = true;
        renderer->_isLevelLit = isClose;
    }
}

}  // namespace Engine
