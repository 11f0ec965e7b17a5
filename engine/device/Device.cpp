/*
 * Holds the process's one Device and works out its memory and language from the system's figures
 * and a locale's name.
 */
#include "engine/device/Device.h"

#include <unistd.h>

#include "engine/base/Characters.h"

namespace Engine {

Device& Device::Current() {
    static Device current;
    return current;
}

int Device::BuiltInMegabytes() {
    static const int megabytes = [] {
        constexpr std::int64_t Megabyte = 1024 * 1024;
        const std::int64_t pages = sysconf(_SC_PHYS_PAGES);
        // Multiplied in 64 bits before the division: 4194304 pages of 4096 bytes give 16384.
        return static_cast<int>(pages * sysconf(_SC_PAGESIZE) / Megabyte);
    }();
    return megabytes;
}

void Device::Speak(std::string_view locale) {
    const std::string name = ToLower(locale.substr(0, locale.find_first_of(".@")));
    const std::size_t end = name.find_first_of("-_");
    if (name.substr(0, end).size() != 2) return;
    Language = name.substr(0, 2);
    // "de_AT.UTF-8" has become "de_at", 5 = 2 + 3 letters, and gives "AT"; "de" alone takes its
    // culture's region.
    Country = end != std::string::npos && name.size() == end + 3
                  ? ToUpper(name.substr(end + 1))
                  : Engine::Culture::Of(Language).Region;
}

}  // namespace Engine
