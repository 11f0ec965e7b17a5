/*
 * Adds two late steps a frame to the magnetic list. The first holds the content within a margin
 * beyond its ends and brakes it there. The second finds the item nearest to the middle and raises
 * events when its index changes. Clamping comes first, so the index is that of the position the
 * list ends up in.
 */
#include "game/ui/scroll/MagneticScrollClamped.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/scene/Register.h"
#include "game/core/utils/ScrollViewExtensions.h"

namespace Orvane {

using Engine::Vector2;
using Engine::Vector3;

namespace {

REGISTER_COMPONENT(MagneticScrollClamped);

constexpr float SpeedKeptAtTheBound = 0.1f;  // a frame

}  // namespace

void MagneticScrollClamped::OnCreated() {
    MagneticScroll::OnCreated();
    if (_scrollRect) _scrollRect->Movement = Engine::ScrollMovement::Unrestricted;
}

void MagneticScrollClamped::OnLate() {
    if (!_scrollRect || !_scrollRect->Content) return;
    ApplyHardClamp();
    UpdateLiveIndex();
}

void MagneticScrollClamped::ApplyHardClamp() {
    // With content 1000 long, a viewport of 400 and an offset of 500, 600 is hidden: x is held
    // between -1100 and 500, and y, which runs the other way, between -500 and 1100.
    const Vector2 hidden = _scrollRect->Content->Size() - Utils::ViewportOf(*_scrollRect).Size();
    Vector2 position = _scrollRect->Content->AnchoredPosition();
    const auto hold = [this](float& place, float& velocity, float low, float high) {
        const float held = std::clamp(place, low - _clampOffset, high + _clampOffset);
        if (held == place) return;
        place = held;
        // A list held at the bound loses nine tenths of its speed a frame: 1000 becomes 100, then
        // 10, at which the default minimum speed lets the magnet catch it.
        velocity *= SpeedKeptAtTheBound;
    };
    // A content that fits belongs at its start.
    if (_scrollRect->IsHorizontal)
        hold(position.X, _scrollRect->Velocity.X, -std::max(hidden.X, 0.0f), 0);
    if (_scrollRect->IsVertical)
        hold(position.Y, _scrollRect->Velocity.Y, 0, std::max(hidden.Y, 0.0f));
    _scrollRect->Content->SetAnchoredPosition(position);
}

void MagneticScrollClamped::UpdateLiveIndex() {
    if (_scrollRect->Content->GetObject().Children().empty()) return;
    const int index = GetNearestChildIndex();
    // No item has the initial index of -1, so the first frame with items reports even item 0.
    if (std::exchange(_lastLiveIndex, index) == index) return;
    OnScrollIndexChanged.Raise(index);
    if (_scrollRect->Velocity != Vector2{}) OnItemPassed.Raise();
}

int MagneticScrollClamped::GetNearestChildIndex() const {
    const Engine::RectTransform& view = Utils::ViewportOf(*_scrollRect);
    const float middle = view.Rect().Center().X;
    int nearest = 0;
    float shortest = std::numeric_limits<float>::max();
    int index = -1;
    for (const auto& child : _scrollRect->Content->GetObject().Children()) {
        // Counted before children without a rectangle are skipped, so the result is a position
        // among all children. At equal distances the earlier child wins.
        ++index;
        const auto* rect = child->Get<Engine::RectTransform>();
        if (!rect) continue;
        const Vector2 center = rect->Rect().Center();
        const Vector3 place = view.GetObject().ToLocal(child->ToWorld({center.X, center.Y, 0}));
        const float distance = std::abs(place.X - middle);
        if (distance >= shortest) continue;
        shortest = distance;
        nearest = index;
    }
    return nearest;
}

}  // namespace Orvane
