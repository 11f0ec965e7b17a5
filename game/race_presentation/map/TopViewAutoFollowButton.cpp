/*
 * Switches the following of a rider on and off through the event bus. A press only raises the
 * opposite of the state last heard; the look changes in the handler, so it also keeps up with
 * changes raised elsewhere.
 */
#include "game/race_presentation/map/TopViewAutoFollowButton.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/race_presentation/map/TopViewAutoFollowEvent.h"

namespace Orvane::Race::TopView {

REGISTER_COMPONENT(TopViewAutoFollowButton);

void TopViewAutoFollowButton::OnCreated() {
    EventBus<TopViewAutoFollowEvent>::Register(*this, [this](const TopViewAutoFollowEvent& event) {
        _isAutoFollowEnabled = event.EnableAutoFollow;
        _colorToggler->SetToggled(_isAutoFollowEnabled);
        _activeBackground->SetActive(_isAutoFollowEnabled);
    });
}

void TopViewAutoFollowButton::OnPointerDown(const Engine::PointerEvent&) {
    EventBus<TopViewAutoFollowEvent>::Raise({!_isAutoFollowEnabled});
}

}  // namespace Orvane::Race::TopView
