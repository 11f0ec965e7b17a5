#include "engine/input/Haptics.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/device/Device.h"

namespace Engine {

void Haptics::Play(HapticPreset preset) {
    if (Device::Current().AreHapticsOn) Log::Info(fmt::format("haptics: {}", EnumName(preset)));
}

void Haptics::Play(const HapticPattern& pattern) {
    if (Device::Current().AreHapticsOn)
        Log::Info(
            fmt::format("haptics: {} and {} steps", pattern.Ios.size(), pattern.Android.size()));
}

}  // namespace Engine
