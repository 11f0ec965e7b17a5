#include "engine/input/Keyboard.h"

namespace Engine {

Signal<const std::string&>& Keyboard::Typed() {
    static auto& signal = *new Signal<const std::string&>();
    return signal;
}

Signal<Key>& Keyboard::Pressed() {
    static auto& signal = *new Signal<Key>();
    return signal;
}

}  // namespace Engine
