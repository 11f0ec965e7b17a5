/*
 * Listens on the event bus and shows each message at once on a single toast: one that comes while
 * another is up replaces its text, for none are queued.
 */
#include "game/ui/notifications/ShortMessage.h"

#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"

namespace Orvane {

REGISTER_COMPONENT(ShortMessage);

void ShortMessage::OnCreated() {
    EventBus<ShortMessageEvent>::Register(*this, &ShortMessage::Show);
}

void ShortMessage::Show(const ShortMessageEvent& message) {
    _text->SetKey(message.Key);
    _toast->GetObject().SetActive(true);
    _toast->Play("Show");
}

}  // namespace Orvane
