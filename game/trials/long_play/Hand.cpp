/*
 * Turns paths of screen objects into what a finger does, by way of script lines for dragging and
 * tapping. A tap first scrolls the element into reach and then presses it. The cautious form
 * presses only what is in reach and at rest, and answers false where the other would fail.
 */
#include "game/trials/long_play/Hand.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Waits.h"
#include "engine/scene/Script.h"
#include "engine/ui/Aim.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollView.h"

namespace Orvane::Hand {

using namespace Engine;

namespace {

constexpr auto Glance = std::chrono::milliseconds(100);
// At 0.35 of the list's size a drag, 60 of them cover 21 times that size. After the last one
// ScrollTo returns without an error, and the press is tried all the same.
constexpr int MostDrags = 60;
constexpr float LongestDrag = 0.35f;  // of the list's size

/// So far that the element comes to the middle of its list, in as many drags as that takes.
Task<> ScrollTo(std::string path) {
    for (int i = 0; i < MostDrags; ++i) {
        // Looked up again for each drag, because the list may have rebuilt its elements during the
        // pause.
        const Object* const object = co_await Script::Find(path);
        const Aim aim(*object);
        const ScrollView* const list = object->GetAbove<ScrollView>();
        if (aim.IsReached || !list) co_return;
        const Rect view = RectTransform::Of(list->GetObject()).Rect();
        const Vector2 size = view.Max - view.Min;
        // From the element to the middle of the list, in the units of the list's own size. In a
        // list 800 high an element 1000 away needs drags of 280, 280, 280 and 160, or fewer if it
        // is reached before that.
        const Vector2 way = (Aim(list->GetObject()).Place - aim.Place) / Canvas::PixelsPerUnit();
        const auto held = [](float length, float room) {
            return std::clamp(length, -LongestDrag * room, LongestDrag * room);
        };
        co_await Script::PlayLine(fmt::format("drag \"{}\" {} {}", list->GetObject().Path(),
                                              list->IsHorizontal ? held(way.X, size.X) : 0,
                                              list->IsVertical ? held(way.Y, size.Y) : 0));
        co_await Pause();
    }
}

Task<> Press(std::string path) {
    Log::Info("he taps " + path);
    co_await Script::PlayLine(fmt::format("tap \"{}\"", path));
    co_await Pause();
}

}  // namespace

Object* Sees(std::string_view path) {
    return Script::FindNow(path, [](const Object& object) {
        return object.Get<RectTransform>() && Aim(object).IsReached;
    });
}

Task<> Tap(std::string path) {
    co_await ScrollTo(path);
    co_await Press(path);
}

Task<bool> TapIfSeen(std::string path) {
    const Object* seen = Sees(path);
    if (!seen) co_return false;
    const Vector2 before = Aim(*seen).Place;
    co_await Delay(Glance);
    seen = Sees(path);
    // Pages, header and footer slide away under a finger.
    if (!seen || (Aim(*seen).Place - before).Length() > 1) co_return false;
    // Or a race ends under it.
    co_return !co_await FailureOf(Press(seen->Path()));
}

Task<> Pause() {
    constexpr auto Time = std::chrono::milliseconds(600);
    co_await Delay(Time);
}

}  // namespace Orvane::Hand
