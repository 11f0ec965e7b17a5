#include "game/race_presentation/hud/PilotTagDisplayer.h"

#include <algorithm>
#include <cmath>

#include "engine/render/Camera.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/race_presentation/cameras/RaceCameraFocusEvent.h"
#include "game/race_presentation/cameras/RaceCameraThirdViewEvent.h"
#include "game/race_presentation/map/MinimapInteractEvent.h"
#include "game/vehicle/BikeControllerComponent.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(PilotTagDisplayer);

void PilotTagDisplayer::Load(const std::vector<Parties::ParticipantPilot>& riders) {
    for (const Parties::ParticipantPilot& pilot : riders)
        if (pilot.Rider && pilot.Rider->BikeController())
            _displayedPilotTags.push_back(
                {pilot, &pilot.Rider->BikeController()->RacingVehicle(),
                 &_tag->Copy<ParticipantPilotTagDisplayer>(*_tagContainer)});
    const auto player = std::ranges::find(_displayedPilotTags, Parties::ParticipantType::PLAYER,
                                          [](const PilotTag& tag) { return tag.Pilot.Type; });
    if (player != _displayedPilotTags.end()) _currentVehicleCam = player->Vehicle;

    EventBus<MinimapInteractEvent>::Register(*this, [this](const MinimapInteractEvent& event) {
        _inMinimapView = event.IsOpen();
        ForceAll(!_inMinimapView);
    });
    EventBus<RaceCameraFocusEvent>::Register(
        *this, [this](const RaceCameraFocusEvent& event) { _currentVehicleCam = event.Vehicle; });
    EventBus<RaceCameraThirdViewEvent>::Register(*this,
                                                 [this](const RaceCameraThirdViewEvent& event) {
                                                     _isInThirdView = event.IsInThirdView;
                                                     ForceAll(!_isInThirdView);
                                                 });
    _updateTagTimer = Engine::MakeShare<Timer::LoopingTimer>(*this, _refreshInSecInfosThreshold, 0);
    _updateTagTimer->OnCycleCompleted.Add(*this, &PilotTagDisplayer::Refresh);
    _updateTagTimer->Start();
    Refresh();
}

void PilotTagDisplayer::Refresh() {
    for (const PilotTag& tag : _displayedPilotTags) {
        if (!tag.Vehicle || !tag.Instance) continue;
        tag.Instance->SetupEntry(tag.Pilot);
        tag.Instance->UpdateSpeedDetails(*tag.Pilot.Rider);
        tag.Instance->Appear(ShouldShow(*tag.Vehicle));
    }
}

bool PilotTagDisplayer::ShouldShow(const Vehicle::RacingVehicle& vehicle) const {
    if (_inMinimapView || !_currentVehicleCam) return false;
    const float lead = vehicle.ProgressDistance() - _currentVehicleCam->ProgressDistance();
    return !_isInThirdView || (lead >= 0 && lead < _showTagThreshold);
}

void PilotTagDisplayer::OnLate() {
    const Engine::Camera* const camera = Engine::Camera::Main();
    if (!camera || _inMinimapView) return;
    for (const PilotTag& tag : _displayedPilotTags) {
        if (!tag.Vehicle || !tag.Instance) continue;
        const Engine::Object& bike = tag.Vehicle->Controller().GetObject();
        const Engine::Vector3 place = camera->WorldToScreen(
            bike.Position() + bike.Rotation() * Engine::Vector3::Up * _tagOffsetY);
        // Of a wreck that has disappeared nothing stays, and what lies behind the camera would be
        // seen mirrored.
        const bool isSeen = bike.IsActive() && place.Z > 0;
        tag.Instance->GetObject().SetActive(isSeen);
        if (isSeen)
            tag.Instance->GetObject().SetPosition({std::round(place.X), std::round(place.Y), 0});
    }
}

void PilotTagDisplayer::ToggleTagVisibility(Parties::ParticipantType type, bool isVisible,
                                            bool atOnce) {
    for (const PilotTag& tag : _displayedPilotTags)
        if (tag.Pilot.Type == type && tag.Instance) tag.Instance->Toggle(isVisible, atOnce);
}

void PilotTagDisplayer::ForceAll(bool areShown) {
    for (const PilotTag& tag : _displayedPilotTags)
        if (tag.Instance) tag.Instance->ForceAppear(areShown);
}

}  // namespace Orvane::Race::UI
