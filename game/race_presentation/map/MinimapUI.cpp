#include "game/race_presentation/map/MinimapUI.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race_presentation/map/MinimapHelper.h"
#include "game/race_presentation/map/MinimapInteractEvent.h"

namespace Orvane::Race {

REGISTER_COMPONENT(MinimapUI);

void MinimapUI::Initialize() {
    _minimapService = Service::ServiceLocator::Current().Need<IMinimapService>();
    _map->SetSprite(_minimapService->MapTexture());
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : _minimapService->Vehicles())
        if (vehicle && (_displayOpponentIcons ||
                        vehicle->ParticipantType != Parties::ParticipantType::OPPONENT))
            _markers.Add(*_marker, _iconsContentRect->GetObject(), *vehicle);
    _markers.StartPositions(*this);
    EventBus<MinimapInteractEvent>::Register(*this, [this](const MinimapInteractEvent& event) {
        for (const Engine::Ref<Engine::Object>& hidden : _toHideInTopView)
            hidden->SetActive(!event.IsOpen());
    });
}

void MinimapUI::OnLate() {
    if (!_minimapService || !_map->Sprite) return;
    const Engine::Picture& picture = *_map->Sprite;
    _markers.Place([&](Engine::Vector3 place) {
        return Minimap::MinimapHelper::PixelToScreen(_minimapService->WorldToMinimap(place),
                                                     _map->Rect().Size(), picture.Width,
                                                     picture.Height);
    });
}

}  // namespace Orvane::Race
