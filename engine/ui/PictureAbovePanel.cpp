/*
 * Raises the lower edge of the camera's viewport each frame to the panel's share of the screen
 * height, capped at 0.9 so that some picture remains.
 */
#include "engine/ui/PictureAbovePanel.h"

#include <algorithm>

#include "engine/input/Screen.h"
#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(PictureAbovePanel);

}  // namespace

void PictureAbovePanel::OnFrame() {
    const float share = PanelHeight * Canvas::PixelsPerUnit() / std::max(Screen::Size().Y, 1.0f);
    if (auto* camera = GetObject().Get<Camera>()) camera->ViewportMin.Y = std::min(share, 0.9f);
}

}  // namespace Engine
