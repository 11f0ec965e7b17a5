#include "engine/render/LodGroup.h"

#include <cmath>

#include "engine/base/Angle.h"
#include "engine/render/Camera.h"
#include "engine/render/Detail.h"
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
    const Camera* camera = Camera::Main();
    if (_levels.empty() || !camera) return;
    if (_size == 0) {
        Box bounds;
        for (const Ref<MeshRenderer>& renderer : _levels[0].Renderers)
            if (renderer) bounds.Add(renderer->WorldBounds());
        _size = std::max({bounds.Size().X, bounds.Size().Y, bounds.Size().Z, 0.01f});
    }
    const float distance =
        std::max(Distance(GetObject().Position(), camera->GetObject().Position()), 0.01f);
    const float height =
        _size / (2 * distance * std::tan(camera->FieldOfView * 0.5f * RadiansPerDegree));
    const float wanted = height * Detail::Current().DetailDistance;
    std::size_t level = 0;
    while (level + 1 < _levels.size() && wanted < _levels[level].Height)
        ++level;
    Show(level, height > CloseHeight);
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
