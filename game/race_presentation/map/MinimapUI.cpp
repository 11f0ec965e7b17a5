/*
 * Puts markers for the chosen bikes on the small map and moves them in the late update. Initialize
 * fetches the map's service, takes its texture as the sprite and adds the markers before it calls
 * StartPositions on them. Until service and sprite are there, OnLate does nothing. An event hides
 * the listed objects while the view from above is open and brings them back when it closes.
 */
#include "game/race_presentation/map/MinimapUI.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/parties/IPartyService.h"
#include "game/race_presentation/hud/RiderNumber.h"
#include "game/race_presentation/map/MinimapHelper.h"
#include "game/race_presentation/map/MinimapInteractEvent.h"

namespace Orvane::Race {

REGISTER_COMPONENT(MinimapUI);

void MinimapUI::Initialize() {
    _minimapService = Service::ServiceLocator::Current().Need<IMinimapService>();
    _map->SetSprite(_minimapService->MapTexture());
    AddMarkers();
    _markers.StartPositions(*this);
    EventBus<MinimapInteractEvent>::Register(*this, [this](const MinimapInteractEvent& event) {
        for (const Engine::Ref<Engine::Object>& hidden : _toHideInTopView)
            hidden->SetActive(!event.IsOpen());
    });
}

// In a duel the four who ride it are enough. Without a rival all are shown, in their bikes'
// colours, and the player's own above them.
void MinimapUI::AddMarkers() {
    using enum Parties::ParticipantType;
    const bool isDuel = Parties::CurrentParty()->Rival() != nullptr;
    const bool showsAll = _displayOpponentIcons && !isDuel;
    // One pass over the service's bikes for each type, so this list and not the service's order
    // decides which markers are added last.
    for (const Parties::ParticipantType type : {OPPONENT, RIVAL, PLAYER})
        for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : _minimapService->Vehicles()) {
            if (!vehicle || vehicle->ParticipantType != type) continue;
            if (type == OPPONENT && !showsAll) continue;
            MinimapIconController& icon =
                _markers.Add(*_marker, _iconsContentRect->GetObject(), *vehicle);
            if (showsAll && vehicle->Pilot) icon.SetColor(UI::BikeColorOf(*vehicle->Pilot));
            if (type == OPPONENT) icon.ShowAsDot(true);
        }
}

void MinimapUI::OnLate() {
    if (!_minimapService || !_map->Sprite) return;
    const Engine::Picture& picture = *_map->Sprite;
    const Engine::Vector2 room = _map->Rect().Size();
    // Taken off the limit below, so that a marker at the rim keeps its whole radius inside: a map
    // of 300 by 200 gives 200 / 2 - 20 = 80.
    constexpr float MarkerRadius = 20;
    _markers.Place(
        [&](Engine::Vector3 place) {
            return Minimap::MinimapHelper::PixelToScreen(_minimapService->WorldToMinimap(place),
                                                         room, picture.Width, picture.Height);
        },
        std::min(room.X, room.Y) / 2 - MarkerRadius);
}

}  // namespace Orvane::Race
