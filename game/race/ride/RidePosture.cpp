/*
 * Turns the bike's lean, speed and brake into two smoothed numbers and a layer weight for the
 * rider's animator. Follow ties the rider to his bike and gives him the animator; until it has
 * been called, frames pass without effect.
 */
#include "game/race/ride/RidePosture.h"

#include "engine/assets/Assets.h"
#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RidePosture);

namespace {

constexpr int LeanLayer = 1;
constexpr float FullLean = 0.75f;   // the sine of the bike's lean
constexpr float TuckSpeed = 45;     // m/s
constexpr float PostureChange = 3;  // each second

}  // namespace

void RidePosture::Follow(Vehicle::BikeControllerComponent& bike) {
    _bike = &bike;
    _animator = &GetObject().Add<Engine::Animator>();
    _animator->SetController(Engine::Assets::Get<Engine::AnimatorController>("animators/Rider"));
}

void RidePosture::OnFrame() {
    if (!_bike || !_animator) return;
    const bool rides = _bike->FollowSpline().IsStarted();
    _animator->SetLayerWeight(LeanLayer, rides ? 1.0f : 0.0f);

    const float step = PostureChange * Engine::Time::FrameTime();
    // The Y of a unit vector to the right is the sine of the lean. It is negative when the right
    // side is down, hence the minus: -0.375 gives 0.5, half a lean to the right.
    const float lean = -_bike->GetObject().Right().Y / FullLean;
    // A quarter of the full lean is a sine of about 0.19, or some 11 degrees.
    const bool isTucked = _bike->CurrentSpeed() > TuckSpeed && std::abs(lean) < 0.25f &&
                          _bike->FollowSpline().BrakeReverse() == 0;
    // At 3 each second, going from upright to full lean takes a third of a second, so a sudden
    // change of the target does not jerk the rider.
    _lean = Utils::MoveTowards(_lean, Utils::Clamp(lean, -1, 1), step);
    _tuck = Utils::MoveTowards(_tuck, isTucked ? 1.0f : 0.0f, step);
    _animator->SetNumber("MoveX", _lean);
    _animator->SetNumber("MoveY", _tuck);
}

}  // namespace Orvane::Race
