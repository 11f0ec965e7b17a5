/*
 * Draws a small line with the build and the environment near the lower left corner, each time that
 * the overlay is drawn. The build label is fixed when the component is made, while Environment is
 * read at each drawing and so may be set later.
 */
#include "game/core/debugger/Watermark.h"

#include "engine/device/Device.h"
#include "engine/input/Screen.h"
#include "engine/scene/Register.h"
#include "game/core/debugger/BuildNumber.h"

namespace Orvane::Debugger {
namespace {

REGISTER_COMPONENT(Watermark);

}  // namespace

void Watermark::AwakeSingleton() {
    Engine::Overlay::Drawing().Add(*this, [this] { Draw(); });
}

std::string Watermark::ThisBuild() {
    return BUILD_NUMBER.empty() ? Engine::Device::Current().AppVersion : std::string(BUILD_NUMBER);
}

void Watermark::Draw() const {
    const Engine::Vector2 screen = Engine::Screen::Size();
    // On a screen 540 wide the scale is 0.5: the text starts 25 pixels from the left and 20 above
    // the bottom, at size 10.
    const float scale = screen.X / 1080;  // the lengths are those of a phone's pixels
    Engine::Overlay::Draw({.Position = {50 * scale, screen.Y - 40 * scale},
                           .Size = {screen.X, 40 * scale},
                           .Text = "v: " + BuildLabel() + Environment,
                           .FontSize = 20 * scale,
                           .Color = {1, 1, 1, 1}});
}

}  // namespace Orvane::Debugger
