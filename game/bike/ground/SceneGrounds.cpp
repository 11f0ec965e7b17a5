/*
 * Builds the shared grounds when its scene object is created and drops them with it, unless others
 * have replaced them meanwhile.
 */
#include "game/bike/ground/SceneGrounds.h"

#include "engine/scene/Register.h"

namespace Orvane::GroundDetectionSystem {

REGISTER_COMPONENT(SceneGrounds);

void SceneGrounds::OnCreated() {
    Component::OnCreated();
    _module->Initialize(GetObject());
    // Taken after Initialize, which is what puts the new instance there.
    _own = Zelvic::GroundDetection::Instance();
}

void SceneGrounds::OnDestroyed() {
    if (Zelvic::GroundDetection::Instance() == _own) _module->Release();
    Component::OnDestroyed();
}

}  // namespace Orvane::GroundDetectionSystem
