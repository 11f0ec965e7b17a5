/*
 * Reads language and country from the environment's locale variables into a Device.
 */
#include "engine/device/SystemLanguage.h"

#include <cstdlib>

#include "engine/device/Device.h"

namespace Engine {

void TakeLanguage(Device& device, std::string_view locale) {
    const std::string_view name = locale.substr(0, locale.find_first_of(".@"));
    // "de_AT.UTF-8" is cut to "de_AT" and passes; "C" and "de" end here, which leaves what an
    // earlier variable gave.
    if (name.size() != 5 || name[2] != '_') return;
    device.Language = name.substr(0, 2);
    device.Country = name.substr(3);
}

void TakeSystemLanguage(Device& device) {
    // The last one has the last word.
    for (const char* variable : {"LANG", "LC_MESSAGES", "LC_ALL"})
        if (const char* locale = std::getenv(variable)) TakeLanguage(device, locale);
}

}  // namespace Engine
