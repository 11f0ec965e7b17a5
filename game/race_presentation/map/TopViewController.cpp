/*
 * Shows the party's bikes on a map that can be zoomed, and opens or closes it when
 * MinimapInteractEvent says so. Load adds the markers before it asks the camera whom it follows,
 * since Follow can only find markers that exist already. The followed bike's marker becomes the
 * target of the zoom and pan component, and OnLate reads that component's zoom back to place the
 * markers.
 */
#include "game/race_presentation/map/TopViewController.h"

#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/parties/IPartyService.h"
#include "game/race_presentation/cameras/RaceCameraController.h"
#include "game/race_presentation/map/MinimapHelper.h"
#include "game/race_presentation/map/MinimapInteractEvent.h"

namespace Orvane::Race::TopView {

using Parties::ParticipantType;

REGISTER_COMPONENT(TopViewController);

void TopViewController::Load() {
    _minimapService = Service::ServiceLocator::Current().Need<IMinimapService>();
    _splineImage->SetSprite(_minimapService->MapTexture());
    AddVehicles();
    _markers.StartPositions(*this);
    EventBus<MinimapInteractEvent>::Register(
        *this, [this](const MinimapInteractEvent& event) { SetTopViewVisible(event.IsOpen()); });
    EventBus<RaceCameraFocusEvent>::Register(
        *this, [this](const RaceCameraFocusEvent& event) { Follow(event.Vehicle.Get()); });
    // Who is followed already has been told before.
    if (const auto* camera = Engine::Scenes::FindFirst<RaceCameraController>())
        Follow(camera->FollowedVehicle());
}

// The player's riders come last, so their markers lie above all others.
void TopViewController::AddVehicles() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    for (const ParticipantType type :
         {ParticipantType::OPPONENT, ParticipantType::RIVAL, ParticipantType::PLAYER})
        party->ForEachVehicle([&](Vehicle::RacingVehicle& vehicle) {
            if (vehicle.ParticipantType != type) return;
            _markers.Add(*_marker, _iconsContentRect->GetObject(), vehicle);
            _minimapService->RegisterVehicle(vehicle);
            // The icon is looked up when the bike drops out, not kept in the callback, and a
            // missing one is passed over.
            vehicle.OnDNFRace.Add(*this, [this](Vehicle::RacingVehicle& out) {
                if (MinimapIconController* icon = _markers.Find(out)) icon->Display(false);
            });
        });
}

// A null bike, or one without a marker, leaves the former target in place. A found one also
// switches following on again, even if the player had let go of the map.
void TopViewController::Follow(const Vehicle::RacingVehicle* vehicle) {
    if (MinimapIconController* icon = vehicle ? _markers.Find(*vehicle) : nullptr)
        _zoomPanController->SetAutoFollowTarget(Engine::RectTransform::Of(icon->GetObject()));
}

void TopViewController::SetTopViewVisible(bool isVisible) {
    // The content is switched before the event is raised, so listeners find it in its new state.
    _contentCanvas->SetActive(isVisible);
    (isVisible ? _onOpened : _onClosed).Raise();
}

void TopViewController::OnLate() {
    if (!_contentCanvas->IsActive() || !_splineImage->Sprite) return;
    // From afar the places of so many can't be read.
    constexpr float Near = 0.6f;
    const bool isNear = _zoomPanController->CurrentZoom() >= Near;
    // Only opponents turn into dots: at a zoom of 0.5 they do, at 0.7 they have their icons again.
    // The rival's and the player's riders are left as they are.
    _markers.ShowAsDots(ParticipantType::OPPONENT, !isNear);
    const Engine::Picture& picture = *_splineImage->Sprite;
    // The zoom must be counted in, or the markers would not spread with the map: a side of 1000 at
    // a zoom of 1.5 is taken as 1500.
    const Engine::Vector2 size = _splineImage->Rect().Size() * _zoomPanController->CurrentZoom();
    _markers.Place([&](Engine::Vector3 place) {
        return Minimap::MinimapHelper::PixelToScreen(_minimapService->WorldToTopView(place), size,
                                                     picture.Width, picture.Height);
    });
}

// The race may be left while it is open.
void TopViewController::OnDestroyed() {
    // Closing by the usual way also raises _onClosed, so whoever reacted to the opening gets its
    // counterpart.
    if (_contentCanvas && _contentCanvas->IsActive()) SetTopViewVisible(false);
}

}  // namespace Orvane::Race::TopView
