#include "game/race_presentation/cameras/TracksideCameraController.h"

#include "engine/animation/BestShotGroup.h"
#include "engine/base/Preferences.h"
#include "engine/physics/SphereCollider.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/core/debug_menu/DebugSettingsHandler.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/QualificationStartedEvent.h"
#include "game/race/events/TireSelectionStartedEvent.h"
#include "game/race_presentation/cameras/CameraRig.h"

namespace Orvane::CustomCamera {

REGISTER_COMPONENT(TracksideCameraController);

void TracksideCameraController::OnCreated() {
    for (Engine::VirtualCamera* camera : GetObject().GetAllBelow<Engine::VirtualCamera>(true))
        _cams.emplace_back(camera);
    _customColliders.resize(_cams.size());
    BestShotCameraCollider::OnRoadCameraTriggerEnter.Add(
        *this, &TracksideCameraController::HandleRoadCameraTriggerEnter);
    EventBus<Race::QualificationStartedEvent>::Register(*this,
                                                        &TracksideCameraController::AssignLookAt);
    // A Grand Prix has no qualifying of its own before its race.
    EventBus<Race::TireSelectionStartedEvent>::Register(*this, [this] {
        AssignLookAt();
        Reset();
    });
    AddTestersSwitch();
}

void TracksideCameraController::AddTestersSwitch() {
    constexpr const char* Id = "WATCH_TRACKSIDE";
    _usualPriority = GetObject().Get<Engine::BestShotGroup>()->Priority();
    if (Engine::Preferences::Shared().Integer(Id) == 1) Watch(true);
    DebugSettingsHandler::RegisterPreference(
        {.Id = Id,
         .Category = DebugSettingCategory::Race,
         .Label = "Watch from beside the track",
         .OnToggleChanged = [](bool isOn) {
             for (auto* group : Engine::Scenes::FindAll<TracksideCameraController>())
                 group->Watch(isOn);
         }});
}

void TracksideCameraController::Watch(bool isWatched) {
    GetObject().Get<Engine::BestShotGroup>()->SetPriority(
        isWatched ? Race::CameraRig::LivePriority + 1 : _usualPriority);
}

void TracksideCameraController::OnStarted() {
    if (_cams.size() < 2) return;
    for (std::size_t i = 0; i < _cams.size(); ++i) {
        auto* collider = _cams[i] ? _cams[i]->GetObject().Get<BestShotCameraCollider>() : nullptr;
        if (!collider) continue;
        _customColliders[i] = collider;
        collider->Init(_objectLayer);
        collider->SetIsOn(i == 0);
    }
}

void TracksideCameraController::HandleRoadCameraTriggerEnter(int cameraIndex) {
    if (cameraIndex >= 0 && cameraIndex < static_cast<int>(_cams.size())) SwitchTo(cameraIndex);
}

void TracksideCameraController::Reset() {
    if (!_cams.empty()) SwitchTo(0);
}

void TracksideCameraController::SwitchTo(int index) {
    if (const auto& last = _customColliders[_indexActiveCamera]) last->SetIsOn(false);
    if (const auto& next = _customColliders[index]) next->SetIsOn(true);
    if (_cams[index]) _cams[index]->Prioritize();
    _indexActiveCamera = index;
}

void TracksideCameraController::AssignLookAt() {
    for (auto* bike : Engine::Scenes::FindAll<Vehicle::BikeControllerComponent>()) {
        if (!bike->RacingVehicle().IsPlayer) continue;
        for (const Engine::Ref<Engine::VirtualCamera>& camera : _cams)
            if (camera) camera->Target = &bike->GetObject();
        return MakeNoticed(*bike);
    }
}

// All bikes share a layer, which riders look for, so the gates notice something else on this one.
// It meets nothing but them.
void TracksideCameraController::MakeNoticed(Vehicle::BikeControllerComponent& bike) const {
    constexpr std::string_view Name = "SeenByCameras";
    if (bike.GetObject().Find(Name)) return;
    Engine::Object& object = Engine::Object::Create(std::string(Name), bike.GetObject());
    object.SetActive(false);
    object.SetLayer(_objectLayer);
    object.SetLocalPosition({0, 0.5f, 0});
    object.Add<Engine::SphereCollider>().SetExcludedLayers(~Layers::Mask(_objectLayer));
    object.SetActive(true);
}

}  // namespace Orvane::CustomCamera
