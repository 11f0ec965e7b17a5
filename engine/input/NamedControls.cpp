/*
 * Answers for a name by asking keyboard, gamepad and mouse at that moment; the only thing kept
 * here is the table of bindings. Bind merges into that table, and Axis, IsHeld and WentDown look
 * the name up through Find.
 */
#include "engine/input/NamedControls.h"

#include <algorithm>
#include <functional>
#include <map>
#include <numeric>

#include "engine/input/Mouse.h"

namespace Engine {
namespace {

// Made at first use, since Bind may run from constants of other files, whose order of construction
// is not fixed.
std::map<std::string, ControlBinding, std::less<>>& Bindings() {
    static auto& bindings = *new std::map<std::string, ControlBinding, std::less<>>();
    return bindings;
}

// An unknown name gets an empty binding, so callers need no check: empty lists give 0 and false.
const ControlBinding& Find(std::string_view name) {
    static const auto& none = *new ControlBinding();
    const auto found = Bindings().find(name);
    return found == Bindings().end() ? none : found->second;
}

bool IsAnyHeld(const std::vector<Key>& keys) {
    return std::ranges::any_of(keys, &Keyboard::IsHeld);
}

float PushOf(const std::vector<PadAxis>& axes) {
    return std::accumulate(axes.begin(), axes.end(), 0.0f,
                           [](float sum, PadAxis axis) { return sum + Gamepad::Axis(axis); });
}

float MovementOf(MouseAxis axis) {
    if (axis == MouseAxis::None) return 0;
    const Vector2 movement = Mouse::Movement();
    return (axis == MouseAxis::X ? movement.X : movement.Y) * NamedControls::MouseSpeed;
}

}  // namespace

bool NamedControls::Bind(std::vector<ControlBinding> bindings) {
    // Skips what is known already; otherwise an axis of the pad that is bound twice would be
    // summed twice in PushOf.
    const auto add = [](auto& known, const auto& more) {
        for (const auto& one : more)
            if (std::ranges::find(known, one) == known.end()) known.push_back(one);
    };
    for (const ControlBinding& binding : bindings) {
        ControlBinding& known = Bindings()[binding.Name];
        known.Name = binding.Name;
        add(known.Up, binding.Up);
        add(known.Down, binding.Down);
        add(known.PadButtons, binding.PadButtons);
        add(known.PadUp, binding.PadUp);
        add(known.PadDown, binding.PadDown);
        // There is room for one mouse axis: a later one replaces it, and None leaves it alone.
        if (binding.MouseAxis != MouseAxis::None) known.MouseAxis = binding.MouseAxis;
    }
    return true;
}

float NamedControls::Axis(std::string_view name) {
    const ControlBinding& binding = Find(name);
    // Each side counts once, however many of its keys are held: two keys of Up and one of Down
    // give 1 - 1 = 0.
    const int keys = int(IsAnyHeld(binding.Up)) - int(IsAnyHeld(binding.Down));
    const float push = PushOf(binding.PadUp) - PushOf(binding.PadDown);
    // The mouse is added after the clamp: a held key and a stick at 0.5 give 1, and 30 pixels add
    // 3 to that.
    return std::clamp(static_cast<float>(keys) + push, -1.0f, 1.0f) + MovementOf(binding.MouseAxis);
}

bool NamedControls::IsHeld(std::string_view name) {
    const ControlBinding& binding = Find(name);
    return IsAnyHeld(binding.Up) || std::ranges::any_of(binding.PadButtons, &Gamepad::IsHeld);
}

bool NamedControls::WentDown(std::string_view name) {
    const ControlBinding& binding = Find(name);
    return std::ranges::any_of(binding.Up, &Keyboard::WentDown) ||
           std::ranges::any_of(binding.PadButtons, &Gamepad::WentDown);
}

}  // namespace Engine
