/*
 * Eases a strength towards 1 while the followed rider attacks and back to 0 otherwise, and scales
 * the glow of the picture's edges by it. AttackLens reads the same strength, so lens and glow move
 * together.
 */
#include "game/race_presentation/cameras/AttackView.h"

#include "engine/base/Time.h"
#include "engine/render/World.h"
#include "engine/scene/Register.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/utils/MathExtensions.h"
#include "game/race_presentation/cameras/RaceCameraController.h"

namespace Orvane::Race {

REGISTER_COMPONENT(AttackView);

namespace {

bool IsAttacking(const Vehicle::RacingVehicle* vehicle) {
    if (!vehicle || vehicle->IsFinished()) return false;
    auto& bike = static_cast<Vehicle::BikeControllerComponent&>(vehicle->Controller());
    return bike.RacePaceVehicle().Strategy.CurrentMode() == PaceMode::Attack;
}

}  // namespace

void AttackView::OnFrame() {
    const auto* const cameras = GetObject().Get<RaceCameraController>();
    const bool isAttacking = cameras && IsAttacking(cameras->FollowedVehicle());
    // With a rise of 0.25 s, a frame of 0.05 s moves the strength by 0.2, up or down.
    _strength = Utils::MoveTowards(_strength, isAttacking ? 1 : 0,
                                   Engine::Time::FrameTime() / _riseSeconds);
    Engine::World::Main().Edges = _edges.WithAlpha(_edges.A * _strength);
}

void AttackView::OnDisabled() {
    // The edges belong to the main world and would keep their last glow.
    Engine::World::Main().Edges = {0, 0, 0, 0};
}

}  // namespace Orvane::Race
