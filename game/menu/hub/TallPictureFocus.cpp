/*
 * Lifts its object above the height it was created at, by as much as the screen is taller than 9 :
 * 16.
 */
#include "game/menu/hub/TallPictureFocus.h"

#include <algorithm>

#include "engine/input/Screen.h"
#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(TallPictureFocus);

void TallPictureFocus::OnCreated() {
    _height = GetObject().LocalPosition().Y;
}

void TallPictureFocus::OnFrame() {
    const Engine::Vector2 screen = Engine::Screen::Size();
    // 1080 x 2400 gives 1.25, and thus a rise of 2.5 * 0.25 = 0.625 m.
    const float tallness = screen.Y / screen.X * 9 / 16;
    Engine::Vector3 position = GetObject().LocalPosition();
    position.Y = _height + _seenAbove * std::max(tallness - 1, 0.0f);
    GetObject().SetLocalPosition(position);
}

}  // namespace Orvane
