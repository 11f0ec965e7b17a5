#include "engine/device/Device.h"

#include "engine/base/Characters.h"

namespace Engine {

Device& Device::Current() {
    static Device current;
    return current;
}

void Device::Speak(std::string_view locale) {
    const std::string name = ToLower(locale.substr(0, locale.find_first_of(".@")));
    const std::size_t end = name.find_first_of("-_");
    if (name.substr(0, end).size() != 2) return;
    Language = name.substr(0, 2);
    Country = end != std::string::npos && name.size() == end + 3
                  ? ToUpper(name.substr(end + 1))
                  : Engine::Culture::Of(Language).Region;
}

}  // namespace Engine
