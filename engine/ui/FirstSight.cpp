#include "engine/ui/FirstSight.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/input/Screen.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Aim.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollView.h"

namespace Engine {
namespace {

constexpr float VisibleOpacity = 0.5f;  // of a page that fades in

/// The element, or the outermost list that it lies in; none while it is faded out.
const Object* FindSeen(const Object& element) {
    const Object* seen = &element;
    float opacity = 1;
    for (const Object* object = &element; object; object = object->Parent()) {
        if (const auto* group = object->Get<CanvasGroup>(); group && group->IsWorking())
            opacity *= group->Opacity;
        if (opacity < VisibleOpacity) return nullptr;
        if (object->Get<ScrollView>()) seen = object;
    }
    return seen;
}

}  // namespace

void FirstSight::Follow(const Object& element) {
    const Object* const seen = FindSeen(element);
    if (!seen || !Aim::IsOnScreen(*seen)) return Forget();
    if (_end || !(Aim(*seen).IsReached || Aim(element).IsReached)) return;
    // A frame that took long was spent on loading: the picture came only at its end.
    _seconds += std::min(Time::UnscaledFrameTime(), FrameLoop::LongestFrame);
    if (_seconds >= Length) _end = Time::RealTime();
}

void FirstSight::Forget() {
    _seconds = 0;
    _end.reset();
}

}  // namespace Engine
