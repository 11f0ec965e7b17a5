/*
 * Shifts a camera's shot in proportion to the strength of the AttackView above it.
 */
#include "game/race_presentation/cameras/AttackLens.h"

#include "engine/scene/Register.h"
#include "game/race_presentation/cameras/AttackView.h"

namespace Orvane::Race {

REGISTER_COMPONENT(AttackLens);

void AttackLens::Adjust(const Engine::VirtualCamera&, Engine::CameraStage stage,
                        Engine::CameraShot& shot) {
    const auto* const view = GetObject().GetAbove<AttackView>();
    // Acting in one stage alone keeps the offsets from adding up over the stages.
    if (stage != Engine::CameraStage::Final || !view) return;
    shot.FieldOfView += _widerBy * view->Strength();
    // At strength 0.5, 0.4 m becomes 0.2 m backwards.
    shot.Position -= shot.Rotation * Engine::Vector3::Forward * (_fallsBackBy * view->Strength());
}

}  // namespace Orvane::Race
