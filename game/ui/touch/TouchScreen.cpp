/*
 * Polls the main touch once a frame and raises the event for as long as it is pressed, not just
 * when it lands.
 */
#include "game/ui/touch/TouchScreen.h"

#include "engine/input/Touches.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/TouchScreenEvent.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(TouchScreen);

}  // namespace

void TouchScreen::OnFrame() {
    const Engine::Touch* touch = Engine::Touches::Main();
    if (touch && touch->IsPressed) EventBus<TouchScreenEvent>::Raise();
}

}  // namespace Orvane
