#pragma once

#include <string_view>

namespace Engine {

struct Device;

/// From what the desktop says of its user: "de_AT.UTF-8". Anything else changes nothing.
void TakeLanguage(Device& device, std::string_view locale);

/// The language of who sits at this machine.
void TakeSystemLanguage(Device& device);

}  // namespace Engine
