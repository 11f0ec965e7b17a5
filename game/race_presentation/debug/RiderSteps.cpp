/*
 * Gives testers buttons that put the followed rider at a checkpoint, the nearest or his next, and
 * one that times the duel as a qualifying. Both ways of placing him choose a checkpoint and leave
 * the rest to Put, which moves the bike, returns it to the first path and sets it rolling. If the
 * course, the rider or the checkpoint is lacking, a press does nothing.
 */
#include "game/race_presentation/debug/RiderSteps.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/bike/ai/AIFollowSpline.h"
#include "game/core/debug_menu/DebugSettingsHandler.h"
#include "game/race/RaceManager.h"
#include "game/race/RacePhysicsSceneManager.h"
#include "game/race/track/CheckpointController.h"
#include "game/race_presentation/cameras/RaceCameraController.h"
#include "game/race_presentation/qualifying/SerieQualifyingManager.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RiderSteps);

namespace {

constexpr float PlacedHeight = 0.3f;  // m above the road
// Goes before the speed limit, where that is lower.
constexpr float LeastSpeed = 20;      // m/s: he stays upright

// Takes a step as a pointer to a method and looks for the object when the button is pressed, so
// the menu never holds on to a RiderSteps of a scene that has ended.
void AddStep(std::string id, std::string label, void (RiderSteps::*step)()) {
    DebugSettingsHandler::RegisterSetting(
        DebugSettingButtonData{.Id = std::move(id),
                               .Category = DebugSettingCategory::Race,
                               .Label = std::move(label),
                               .OnButtonPressed = {[step] {
                                   if (auto* const steps = Engine::Scenes::FindFirst<RiderSteps>())
                                       (steps->*step)();
                               }}});
}

}  // namespace

void RiderSteps::OnCreated() {
    AddStep("NEAREST_CHECKPOINT", "Put the rider back on the road",
            &RiderSteps::PutAtNearestCheckpoint);
    AddStep("NEXT_CHECKPOINT", "Put the rider at his next checkpoint",
            &RiderSteps::PutAtNextCheckpoint);
    DebugSettingsHandler::RegisterPreference(
        {.Id = std::string(RacePhysicsSceneManager::PRESENTED_QUALIFYING),
         .Category = DebugSettingCategory::Race,
         .Label = "Present the riders before a qualifying"});
    // Needs no RiderSteps to run on, so it is registered directly and not through AddStep.
    DebugSettingsHandler::RegisterSetting(DebugSettingButtonData{
        .Id = "RIDE_QUALIFYING",
        .Category = DebugSettingCategory::Race,
        .Label = "Time this duel as a qualifying",
        .OnButtonPressed = {[] { RideQualifying().Forget("a qualifying for testers"); }}});
}

void RiderSteps::PutAtNearestCheckpoint() {
    const auto* const course = CheckpointController::Instance();
    const auto* const bike = GetObject().Get<RaceCameraController>()->FollowedBike();
    // The smallest of an empty list would be its end, which must not be read.
    if (!course || !bike || course->Checkpoints().empty()) return;
    const auto distance = [&](const Engine::Ref<Checkpoint>& checkpoint) {
        return checkpoint->GetClosestCheckpoint(bike->Position());
    };
    // The first star opens the iterator, the second the reference to the checkpoint.
    Put(**std::ranges::min_element(course->Checkpoints(), {}, distance));
}

void RiderSteps::PutAtNextCheckpoint() {
    const auto* const course = CheckpointController::Instance();
    const auto* const followed = GetObject().Get<RaceCameraController>()->FollowedVehicle();
    if (!course || !followed) return;
    // There may be no next checkpoint for him, and then he stays where he is.
    if (const Checkpoint* const next = course->GetNextCheckpointForVehicle(*followed)) Put(*next);
}

void RiderSteps::Put(const Checkpoint& checkpoint) {
    Vehicle::RacingVehicle* const followed =
        GetObject().Get<RaceCameraController>()->FollowedVehicle();
    if (!followed) return;
    Engine::Pose place = checkpoint.SpawnPoint();
    // Lifted a little, so that the bike comes down onto the road and doesn't start inside it.
    place.Position.Y += PlacedHeight;
    Vehicle::BikeControllerComponent& bike = RaceManager::BikeOf(*followed);
    bike.RB().SetPlace(place);
    // The laps behind him still count.
    bike.FollowSpline().SwitchCurrentAIPath(Zelvic::AIPath::FirstPath()->GetObject().Name());
    // Keeps his speed within the limit of the point he has reached, but not below the least: 60
    // m/s with a limit of 40 becomes 40, and 5 becomes 20. As the least is applied last, a limit
    // of 15 gives 20 too.
    const float speed =
        std::max(std::min(bike.CurrentSpeed(), followed->ProgressPoint().SpeedLimit), LeastSpeed);
    // Points along the checkpoint's direction, since the old velocity belonged to the place he
    // left. The spin is cleared for the same reason, or he would go on turning.
    bike.RB().SetVelocity(place.Rotation * Engine::Vector3::Forward * speed);
    bike.RB().SetAngularVelocity({});
    bike.Recover();  // or the jump would feel like a hit
}

}  // namespace Orvane::Race
