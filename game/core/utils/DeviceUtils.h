#pragma once

#include "engine/device/Device.h"

namespace Orvane::Utils::DeviceUtils {

/// Such a device begins with a lower graphics quality.
inline bool IsDeviceLowMemory() {
    constexpr int LowMegabytes = 8000;
    constexpr int LowMegabytesOnAndroid = 12000;
    const Engine::Device& device = Engine::Device::Current();
    return device.MemoryMegabytes < (device.IsAndroid ? LowMegabytesOnAndroid : LowMegabytes);
}

}  // namespace Orvane::Utils::DeviceUtils
