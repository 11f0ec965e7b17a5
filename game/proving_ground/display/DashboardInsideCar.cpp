/*
 * Turns the speed and rev needles of the car that it sits in. OnStarted looks for that car above
 * its own object, and destroys the object if there is none. OnFrame then sets both needles until
 * the part is dead, and disabling puts them back to their lowest angles.
 */
#include "game/proving_ground/display/DashboardInsideCar.h"

#include <cmath>

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"

namespace Zelvic {

REGISTER_COMPONENT(DashboardInsideCar);

namespace {

void TurnTo(const Engine::Ref<Engine::Object>& needle, float angle) {
    if (needle)
        needle->SetLocalRotation(Engine::Quaternion::AngleAxis(angle, Engine::Vector3::Forward));
}

}  // namespace

void DashboardInsideCar::OnStarted() {
    _car = GetObject().GetAbove<CarController>();
    if (_car) return;
    Engine::Log::Error("Car in parent not found");
    GetObject().Destroy();
}

void DashboardInsideCar::OnFrame() {
    if (!_car || IsDead()) return;
    Show(Orvane::Utils::ShareOf(_car->CurrentSpeed(), MaxSpeed),
         Orvane::Utils::ShareOf(_car->EngineRPM(), _car->MaxRPM()));
}

void DashboardInsideCar::OnDisabled() {
    DamageableObject::OnDisabled();
    Show(0, 0);
}

void DashboardInsideCar::Show(float speedShare, float revsShare) const {
    // Half of MaxSpeed gives 135, halfway from 30 to 240.
    TurnTo(SpeedArrow, std::lerp(MinSpeedAngle, MaxSpeedAngle, speedShare));
    TurnTo(RPMArrow, std::lerp(MinRPMAngle, MaxRPMAngle, revsShare));
}

}  // namespace Zelvic
