/*
 * Chooses which trackside camera leads its best-shot group, and when the group goes before the
 * race's other cameras. Events of the race point all cameras at a bike, and a small sphere put on
 * that bike sets off the gates, whose trigger comes back here as a camera's index. SwitchTo then
 * hands over from one camera to the next. After a change of the followed bike, the camera is
 * worked out from the bike's place on the line instead, as no gate has told of it yet.
 */
#include "game/race_presentation/cameras/TracksideCameraController.h"

#include "engine/animation/BestShotGroup.h"
#include "engine/physics/SphereCollider.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/core/events/EventBus.h"
#include "game/driving/line/AIPath.h"
#include "game/race/events/QualificationStartedEvent.h"
#include "game/race/events/TireSelectionStartedEvent.h"
#include "game/race_presentation/cameras/BestShotChildCollider.h"
#include "game/race_presentation/cameras/CameraRig.h"
#include "game/race_presentation/cameras/RaceCameraFocusEvent.h"

namespace Orvane::CustomCamera {

REGISTER_COMPONENT(TracksideCameraController);

void TracksideCameraController::OnCreated() {
    for (Engine::VirtualCamera* camera : GetObject().GetAllBelow<Engine::VirtualCamera>(true))
        _cams.emplace_back(camera);
    // Sized here, not in OnStarted, so that SwitchTo can index it before the colliders have been
    // looked up. A slot may stay empty.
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
    EventBus<Race::RaceCameraFocusEvent>::Register(
        *this, [this](const Race::RaceCameraFocusEvent& event) {
            if (!event.Vehicle) return;
            _followed = event.Vehicle;
            Follow(event.Vehicle->Controller().GetObject());
            ShowStretchAt(event.Vehicle->Controller().GetObject().Position());
        });
    // Read before OnFrame first overwrites it, as it is what the group returns to when nobody
    // watches.
    _usualPriority = GetObject().Get<Engine::BestShotGroup>()->Priority();
}

// The pits' buildings stand between these cameras and whoever is there.
void TracksideCameraController::OnFrame() {
    const bool isLive = _isWatched && !(_followed && _followed->IsPitstop());
    GetObject().Get<Engine::BestShotGroup>()->SetPriority(isLive ? Race::CameraRig::LivePriority + 1
                                                                 : _usualPriority);
}

// Leaves just the first camera's collider on, which matches the active index of 0. A single camera
// has nothing to switch to, so its slot stays empty.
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
    // The index comes from a trigger, and SwitchTo uses it unchecked, so one outside the list is
    // dropped here.
    if (cameraIndex >= 0 && cameraIndex < static_cast<int>(_cams.size())) SwitchTo(cameraIndex);
}

void TracksideCameraController::Reset() {
    if (!_cams.empty()) SwitchTo(0);
}

void TracksideCameraController::SwitchTo(int index) {
    // Off before on: if both are the same camera, its collider ends up on.
    if (const auto& last = _customColliders[_indexActiveCamera]) last->SetIsOn(false);
    if (const auto& next = _customColliders[index]) next->SetIsOn(true);
    if (_cams[index]) _cams[index]->Prioritize();
    _indexActiveCamera = index;
}

// Takes the first of the player's bikes it finds, and changes nothing if there is none. It leaves
// _followed alone, which the focus event sets.
void TracksideCameraController::AssignLookAt() {
    for (auto* bike : Engine::Scenes::FindAll<Vehicle::BikeControllerComponent>())
        if (bike->RacingVehicle().IsPlayer) return Follow(bike->GetObject());
}

void TracksideCameraController::Follow(Engine::Object& bike) {
    for (const Engine::Ref<Engine::VirtualCamera>& camera : _cams)
        if (camera) camera->Target = &bike;
    MakeNoticed(bike);
}

// Until he reaches the next gate, which may take him a while. The first camera, which shows the
// grid alone, has none.
void TracksideCameraController::ShowStretchAt(Engine::Vector3 place) {
    const Zelvic::AIPath* const line = Zelvic::AIPath::FirstPath();
    if (!line || _cams.empty()) return;
    const float way = Zelvic::AIPath::PathProgressDistance(line, place);
    float shortest = line->Length();  // m since a gate
    int last = _indexActiveCamera;
    for (const auto* gate : GetObject().GetAllBelow<BestShotChildCollider>()) {
        float since =
            way - Zelvic::AIPath::PathProgressDistance(line, gate->GetObject().Position());
        // The gate lies beyond the start of the lap. On a line of 4000 m, a bike at 100 and a gate
        // at 3900 give -3800, so he passed it 200 m ago.
        if (since < 0) since += line->Length();
        if (since >= shortest) continue;
        shortest = since;
        // The gate's parent is its camera, whose place among its siblings serves as the index in
        // _cams. Both orders have to agree.
        last = gate->GetObject().Parent()->SiblingIndex();
    }
    SwitchTo(last);
}

// All bikes share a layer, which riders look for, so the gates notice something else on this one.
// It meets nothing but them.
void TracksideCameraController::MakeNoticed(Engine::Object& bike) {
    // One sphere at a time, or the bike followed before would go on switching the cameras.
    if (_noticed) _noticed->Destroy();
    Engine::Object& object = Engine::Object::Create("SeenByCameras", bike);
    _noticed = &object;
    // Inactive until its layer and exclusions are set, so that it can't touch anything else in
    // between.
    object.SetActive(false);
    object.SetLayer(_objectLayer);
    object.SetLocalPosition({0, 0.5f, 0});
    object.Add<Engine::SphereCollider>().SetExcludedLayers(~Layers::Mask(_objectLayer));
    object.SetActive(true);
}

}  // namespace Orvane::CustomCamera
