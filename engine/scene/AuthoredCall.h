#pragma once

#include <string_view>

#include "engine/assets/Event.h"
#include "engine/scene/Authoring.h"

namespace Engine {

/// "Panel/Title/LocalizedText.Key" taken apart. Without a component, the member is the object's
/// own.
struct AuthoredPath {
    explicit AuthoredPath(std::string_view text);

    std::string_view Object;     // "Panel/Title"; "/" for the file's root
    std::string_view Component;  // "LocalizedText"
    std::string_view Member;     // "Key"
};

/// A call that an event is to make: "/RetryPopup.Retry", "/Tabs.Show(2)",
/// "Panel/Object.SetActive(false)",
/// "/Sound.Play('Tap')", "/Camera.Follow(@Rider)". Without parentheses, an operation that takes a
/// value gets what the event carries.
EventCall ReadCall(std::string_view text, const Authoring& place);

}  // namespace Engine
