/*
 * Derives one scale for both axes from the card's own size and a wanted size that depends on
 * _scaleMode. The scaling calls store the mode and end in ApplyScale, so calling that again
 * repeats the last choice. Inside a layout group the card can first move under a wrapper, which
 * from then on is the parent it measures.
 */
#include "game/ui/layout/UIScaler.h"

#include <algorithm>

#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"

namespace Orvane {

using Engine::KeepPose;
using Engine::Object;
using Engine::RectTransform;
using Engine::Vector2;

namespace {

REGISTER_COMPONENT(UIScaler);

}  // namespace

Engine::Task<> UIScaler::ScaleToParent(bool independentOfLayout) {
    _scaleMode = ScaleMode::ToParent;
    if (independentOfLayout) {
        MakeWrapper();
        co_await Engine::NextFrame();  // the group gives the wrapper its size
        if (!IsAlive()) co_return;
    }
    ApplyScale();
}

void UIScaler::Scale(Vector2 targetSize) {
    _targetSize = targetSize;
    _scaleMode = ScaleMode::ToTargetSize;
    ApplyScale();
}

void UIScaler::ScaleIndependentOfLayout(Vector2 targetSize) {
    // No frame has to pass here: the target is given and isn't read from the wrapper.
    MakeWrapper();
    Scale(targetSize);
}

void UIScaler::ApplyScale() {
    // Asked before the card's own size, since it may update all canvases and so change that size
    // too.
    const Vector2 wanted = WantedSize();
    const Vector2 own = Rect().Size();
    const bool isPossible = wanted.X > 0 && wanted.Y > 0 && own.X > 0 && own.Y > 0;
    if (!isPossible || _nativeSize.X <= 0 || _nativeSize.Y <= 0) return;
    // The smaller ratio lets the whole card fit: 155 x 214 in 310 x 321 gives 2 and 1.5, so 1.5.
    const float scale = std::min(wanted.X / own.X, wanted.Y / own.Y);
    GetObject().SetLocalScale({scale, scale, 1});
}

Vector2 UIScaler::WantedSize() const {
    if (_scaleMode == ScaleMode::None) return {};
    if (_scaleMode == ScaleMode::ToTargetSize) return _targetSize;
    const RectTransform* parent = Rect().ParentRect();
    if (!parent) return {};
    Engine::Canvas::UpdateAll();
    return parent->Size();
}

void UIScaler::MakeWrapper() {
    Object* parent = GetObject().Parent();
    // At most one wrapper is made, so repeated calls don't nest them.
    if (_layoutWrapper || !parent) return;
    Object& wrapper = Object::Create("CardLayoutWrapper", *parent);
    // Read while the card is still in its row; under the wrapper its index would no longer tell
    // its place there.
    wrapper.SetSiblingIndex(GetObject().SiblingIndex());
    RectTransform::Of(wrapper).StretchToFill();
    GetObject().SetParent(&wrapper, KeepPose::Local);
    Rect().SetAnchoredPosition({});
    _layoutWrapper = &wrapper;
}

}  // namespace Orvane
