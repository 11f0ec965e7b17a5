/*
 * Keeps the overrides of a mesh in step with the bike on show. Each bike event is turned into a
 * list of colours or a number for the property keys, and the mesh takes the result as one set. The
 * event bus brings later changes, while OnCreated makes a first event out of the player's own
 * bike, if there is one, so that the mesh needn't wait for a change.
 */
#include "game/menu/hub/MaterialPropertySwitch.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/records/GameState.h"
#include "game/tables/cards/BikeDatabase.h"

namespace Orvane {

REGISTER_COMPONENT(MaterialPropertySwitch);

void MaterialPropertySwitch::OnCreated() {
    EventBus<MainMenuBikeChangedEvent>::Register(
        *this, &MaterialPropertySwitch::OnMainMenuBikeChangedEvent);
    if (const auto bike = MainMenuBikeChangedEvent::BikeOfPlayer())
        OnMainMenuBikeChangedEvent(MainMenuBikeChangedEvent::Of(*bike));
}

void MaterialPropertySwitch::OnMainMenuBikeChangedEvent(const MainMenuBikeChangedEvent& event) {
    std::vector<std::string> colors;
    // One colour is repeated for all keys, so the loop below can treat it like the lists.
    if (_propertyType == PropertyType::ColorSingle)
        colors.assign(_propertyKey.size(),
                      event.SubColors.empty() ? event.Color : event.SubColors.front());
    if (_propertyType == PropertyType::ColorMultipleWalls) colors = event.GarageWallsColors;
    if (_propertyType == PropertyType::ColorMultipleSub) colors = event.SubColors;

    Engine::PropertyValues values;
    // Key i takes colour i. With three keys and two colours the third key gets no override.
    for (std::size_t i = 0; i < _propertyKey.size(); ++i) {
        if (_propertyType == PropertyType::Tiling) {
            // Bike 1 gives 0 and bike 4 gives 3.
            values.Set(_propertyKey[i], static_cast<float>(event.BikeID) - 1);
        } else if (i < colors.size()) {
            // Text that can't be read as a colour ends as the default one.
            values.Set(_propertyKey[i],
                       Engine::Color::FromHex(colors[i]).value_or(Engine::Color{}));
        }
    }
    if (auto* const mesh = GetObject().Get<Engine::MeshRenderer>()) mesh->SetOverrides(values);
}

}  // namespace Orvane
