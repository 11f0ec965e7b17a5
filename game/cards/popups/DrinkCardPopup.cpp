/*
 * Listens for drink requests and passes each one's card to Show, which ignores it while the popup
 * is open or the card is null.
 */
#include "game/cards/popups/DrinkCardPopup.h"

#include "engine/scene/Register.h"
#include "game/cards/popups/CardPopupRequestEvent.h"

namespace Orvane {

REGISTER_COMPONENT(DrinkCardPopup);

void DrinkCardPopup::OnCreated() {
    Base::OnCreated();
    EventBus<DrinkPopupRequestEvent>::Register(*this, [this](const DrinkPopupRequestEvent& event) {
        Show(event.CardData).Forget("a drink's popup");
    });
}

}  // namespace Orvane
