#include "game/core/debugger/Watermark.h"

#include "engine/input/Screen.h"
#include "engine/scene/Register.h"

namespace Orvane::Debugger {
namespace {

REGISTER_COMPONENT(Watermark);

}  // namespace

void Watermark::AwakeSingleton() {
    Engine::Overlay::Drawing().Add(*this, [this] { Draw(); });
}

void Watermark::Draw() const {
    constexpr float Height = 40;
    const Engine::Vector2 screen = Engine::Screen::Size();
    Engine::Overlay::Draw({.Position = {50, screen.Y - Height},
                           .Size = {screen.X, Height},
                           .Text = "v: " + _buildLabel + Environment,
                           .FontSize = 20,
                           .Color = {1, 1, 1, 1}});
}

}  // namespace Orvane::Debugger
