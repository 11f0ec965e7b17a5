#include "engine/input/NamedControls.h"

#include <algorithm>
#include <functional>
#include <map>

#include "engine/input/Mouse.h"

namespace Engine {
namespace {

std::map<std::string, ControlBinding, std::less<>>& Bindings() {
    static auto& bindings = *new std::map<std::string, ControlBinding, std::less<>>();
    return bindings;
}

const ControlBinding& Find(std::string_view name) {
    static const auto& none = *new ControlBinding();
    const auto found = Bindings().find(name);
    return found == Bindings().end() ? none : found->second;
}

bool IsAnyHeld(const std::vector<Key>& keys) {
    return std::ranges::any_of(keys, &Keyboard::IsHeld);
}

float MovementOf(MouseAxis axis) {
    if (axis == MouseAxis::None) return 0;
    const Vector2 movement = Mouse::Movement();
    return (axis == MouseAxis::X ? movement.X : movement.Y) * NamedControls::MouseSpeed;
}

}  // namespace

bool NamedControls::Bind(std::vector<ControlBinding> bindings) {
    for (const ControlBinding& binding : bindings) {
        ControlBinding& known = Bindings()[binding.Name];
        known.Name = binding.Name;
        known.Up.insert(known.Up.end(), binding.Up.begin(), binding.Up.end());
        known.Down.insert(known.Down.end(), binding.Down.begin(), binding.Down.end());
        if (binding.MouseAxis != MouseAxis::None) known.MouseAxis = binding.MouseAxis;
    }
    return true;
}

float NamedControls::Axis(std::string_view name) {
    const ControlBinding& binding = Find(name);
    const int keys = int(IsAnyHeld(binding.Up)) - int(IsAnyHeld(binding.Down));
    return static_cast<float>(keys) + MovementOf(binding.MouseAxis);
}

bool NamedControls::IsHeld(std::string_view name) {
    return IsAnyHeld(Find(name).Up);
}

bool NamedControls::WentDown(std::string_view name) {
    return std::ranges::any_of(Find(name).Up, &Keyboard::WentDown);
}

}  // namespace Engine
