/*
 * Request raises an event without data and a created TeamScoreHelperPopup opens on it, so the
 * button needs no reference to the popup.
 */
#include "game/cards/popups/TeamScoreHelperPopup.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"

namespace Orvane {

REGISTER_COMPONENT(TeamScoreHelperRequester);
REGISTER_COMPONENT(TeamScoreHelperPopup);

void TeamScoreHelperRequester::Request() {
    EventBus<OnTeamScoreHelperRequested>::Raise();
}

void TeamScoreHelperPopup::OnCreated() {
    EventBus<OnTeamScoreHelperRequested>::Register(*this, [this] { Open(); });
}

}  // namespace Orvane
