// What is seen of a motorcycle: its handlebar turns, and its forks follow the wheels.

#include "engine/render/MeshRenderer.h"
#include "game/driving/controllers/BikeController.h"
#include "game/driving/wheels/Wheel.h"

namespace Zelvic {
namespace {

// Taken per frame, however long the frame is: after three frames an eighth of the gap is left.
constexpr float FollowShare = 0.5f;  // of the way, each frame

/// Puts the wheels of all levels of detail in the fork below one object, which can be turned.
Engine::Object* JoinWheels(Engine::Object& fork) {
    // Collected first, because giving a wheel a new parent changes the fork's list of children.
    std::vector<Engine::Object*> wheels;
    for (const Engine::Share<Engine::Object>& child : fork.Children())
        if (child->Name().starts_with("Wheel_")) wheels.push_back(child.Get());
    if (wheels.empty()) return nullptr;
    Engine::Object& view = Engine::Object::Create("View", fork);
    // The pivot sits where the first wheel is, so turning the view spins the wheels in place and
    // doesn't swing them around the fork.
    view.SetLocalPosition(wheels[0]->LocalPosition());
    for (Engine::Object* wheel : wheels)
        wheel->SetParent(&view);
    return &view;
}

}  // namespace

void BikeController::TakeParts(Engine::Object& body) {
    // Emptied first, so that the parts of an earlier model don't remain.
    BaseViews.clear();
    for (Engine::MeshRenderer* renderer : body.GetAllBelow<Engine::MeshRenderer>(true))
        if (renderer->GetObject().Name().starts_with("Body")) BaseViews.emplace_back(renderer);
    Handlebar = body.FindDeep("Handlebar");
    FrontFork = body.FindDeep("FrontFork");
    RearFork = body.FindDeep("RearFork");
    if (FrontFork) FrontWheel().SetView(JoinWheels(*FrontFork));
    if (RearFork) RearWheel().SetView(JoinWheels(*RearFork));
    // Has to come last: it measures the rest pose from the parts and wheel views set above.
    RememberParts();
}

void BikeController::OnStarted() {
    CarController::OnStarted();
    // A model may stand below it from the beginning.
    if (!Handlebar && GetObject().FindDeep("Handlebar")) TakeParts(GetObject());
}

// Must run while the model is in its rest pose, since OnLate expresses each movement relative to
// what is stored here.
void BikeController::RememberParts() {
    if (Handlebar) _handlebarAwakeRotation = Handlebar->LocalRotation();
    if (FrontFork) {
        _frontForkAwakePosition = FrontFork->LocalPosition();
        _frontAxleAwakeHeight = GetObject().ToLocal(FrontFork->Position()).Y;
    }
    if (!RearFork) return;
    const Engine::Object* wheel = RearWheel().WheelView.Get();
    _rearForkAwakeRotation = RearFork->LocalRotation();
    _rearForkAwakeAim = AimOfRearFork((wheel ? *wheel : RearWheel().GetObject()).Position());
}

Engine::Quaternion BikeController::AimOfRearFork(Engine::Vector3 axle) const {
    // Measured in the space of the fork's parent, from the pivot to the axle. The sideways part is
    // dropped below, so the fork only swings up and down. An axle 0.1 below and 0.6 behind gives
    // the direction (0, 0.1, 0.6), which points from the axle to the pivot.
    const Engine::Vector3 reach = RearFork->Parent()->ToLocal(axle) - RearFork->LocalPosition();
    return Engine::Quaternion::LookRotation({0, -reach.Y, -reach.Z});
}

// In the bike's own space.
Engine::Vector3 BikeController::AxleOf(const Wheel& wheel) const {
    return wheel.GetObject().LocalPosition() + Engine::Vector3::Up * wheel.HubHeight();
}

void BikeController::OnLate() {
    CarController::OnLate();
    if (_isPaused || _inCrash || !VehicleIsVisible()) return;
    if (Handlebar)
        Handlebar->SetLocalRotation(
            _handlebarAwakeRotation *
            Engine::Quaternion::AngleAxis(CurrentSteerAngle(), Engine::Vector3::Up));
    if (FrontFork && !FrontWheel().IsDead()) {
        // If the axle was at 0.35 m at rest and is at 0.40 now, the fork goes up by 0.05.
        const Engine::Vector3 travel{0, AxleOf(FrontWheel()).Y - _frontAxleAwakeHeight, 0};
        // The travel is along the bike's up, but the fork is placed in its parent's space, which
        // may be turned.
        const Engine::Quaternion toParent =
            FrontFork->Parent()->Rotation().Inverse() * GetObject().Rotation();
        FrontFork->SetLocalPosition(Lerp(FrontFork->LocalPosition(),
                                         _frontForkAwakePosition + toParent * travel, FollowShare));
    }
    if (RearFork && !RearWheel().IsDead()) {
        const Engine::Quaternion aim = AimOfRearFork(GetObject().ToWorld(AxleOf(RearWheel())));
        // The first two factors are the swing since the rest pose. With the axle at rest they
        // cancel out, and the fork gets its original rotation.
        const Engine::Quaternion target =
            aim * _rearForkAwakeAim.Inverse() * _rearForkAwakeRotation;
        RearFork->SetLocalRotation(Slerp(RearFork->LocalRotation(), target, FollowShare));
    }
}

}  // namespace Zelvic
