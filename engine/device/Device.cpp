#include "engine/device/Device.h"

namespace Engine {

Device& Device::Current() {
    static Device current;
    return current;
}

}  // namespace Engine
