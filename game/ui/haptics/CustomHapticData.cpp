/*
 * Overrides the preset's Play with a pattern.
 */
#include "game/ui/haptics/CustomHapticData.h"

#include "engine/assets/RegisterData.h"
#include "engine/device/Device.h"

namespace Orvane {
namespace {

REGISTER_DATA(HapticData);
REGISTER_DATA(CustomHapticData);

}  // namespace

void CustomHapticData::Play() const {
    const Engine::Device& device = Engine::Device::Current();
    // The Android part counts on Android and the iOS part on other mobile devices; elsewhere the
    // pattern is played even if both are empty.
    const bool isLeftOut =
        device.IsMobile && (device.IsAndroid ? HapticPattern.Android : HapticPattern.Ios).empty();
    if (isLeftOut) {
        HapticData::Play();
    } else {
        Engine::Haptics::Play(HapticPattern);
    }
}

}  // namespace Orvane
