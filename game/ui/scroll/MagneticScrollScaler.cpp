/*
 * Scales each item of a magnetic list by its horizontal distance from the view's origin, late in
 * every frame, and asks for a new layout when a size has changed.
 */
#include "game/ui/scroll/MagneticScrollScaler.h"

#include <cmath>

#include "engine/scene/Register.h"
#include "engine/ui/Layout.h"
#include "game/core/utils/ScrollViewExtensions.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(MagneticScrollScaler);

constexpr float Steepness = 3;

}  // namespace

void MagneticScrollScaler::OnLate() {
    if (!_scrollRect || !_scrollRect->Content) return;
    const Engine::Object& view = Utils::ViewportOf(*_scrollRect).GetObject();
    bool hasChanged = false;
    for (const auto& child : _scrollRect->Content->GetObject().Children()) {
        const float distance = view.ToLocal(child->Position()).X / _effectDistance;
        // A bell curve: with the default fields an item at 0 gets scale 1.5, and one 300 units
        // away about 1.025, since exp(-3) is about 0.05.
        const float nearness = std::exp(-Steepness * distance * distance);
        const float scale = _defaultScale + (_selectedScale - _defaultScale) * nearness;
        // Ignoring tiny differences spares a resting list a new layout every frame.
        if (std::abs(child->LocalScale().X - scale) < 0.0001f) continue;
        child->SetLocalScale({scale, scale, scale});
        hasChanged = true;
    }
    if (hasChanged) Engine::Layout::Mark(*_scrollRect->Content);
}

}  // namespace Orvane
