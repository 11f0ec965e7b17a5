/*
 * Gives the visible wheel nothing but its spin about the axle, so height, camber and steering are
 * not written to it here, and shifts it along when the wheel is moved.
 */
#include "game/driving/wheels/BikeWheel.h"

#include "engine/scene/Register.h"
#include "game/driving/controllers/VehicleController.h"

namespace Zelvic {

REGISTER_COMPONENT(BikeWheel);

void BikeWheel::OnLate() {
    if (!WheelView || !Vehicle() || !Vehicle()->VehicleIsVisible()) return;
    WheelView->SetLocalRotation(Engine::Quaternion::AngleAxis(RollView(), Engine::Vector3::Right));
}

void BikeWheel::MoveObject(Engine::Vector3 offset) {
    Wheel::MoveObject(offset);
    if (WheelView) WheelView->SetLocalPosition(WheelView->LocalPosition() + offset);
}

}  // namespace Zelvic
