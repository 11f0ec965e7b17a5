/*
 * Turns presets and patterns into timed pulses of the gamepads' motors. Both ways of Play check
 * the device's setting, write to the log and start Rumble, a coroutine that goes through the steps
 * while the game runs on.
 */
#include "engine/input/Haptics.h"

#include <fmt/format.h>

#include <array>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/base/Waits.h"
#include "engine/device/Device.h"
#include "engine/input/Gamepad.h"

namespace Engine {
namespace {

using Steps = std::vector<HapticStep>;

/// As a gamepad's motors do them, which take a moment to turn.
const Steps& StepsOf(HapticPreset preset) {
    // At this sharpness the first motor gets the full intensity, as 2 * 0.8 is capped at 1, and
    // the second 0.4 of it. At 0.5 both get all of it.
    constexpr float Dull = 0.2f;
    // In the order of HapticPreset, whose value is the index; at() throws for one without a row.
    static const auto& rows = *new std::array<Steps, 5>{{
        {{.Duration = 0.06f, .Intensity = 0.35f}},                 // LightImpact
        {{.Duration = 0.08f, .Intensity = 0.6f}},                  // MediumImpact
        {{.Duration = 0.15f, .Intensity = 1, .Sharpness = Dull}},  // HeavyImpact
        {{.Duration = 0.07f, .Intensity = 0.4f},                   // Success
         {.Time = 0.15f, .Duration = 0.12f, .Intensity = 0.8f}},
        {{.Duration = 0.09f, .Intensity = 0.8f, .Sharpness = Dull},  // Failure
         {.Time = 0.17f, .Duration = 0.2f, .Intensity = 1, .Sharpness = Dull}},
    }};
    return rows.at(static_cast<std::size_t>(preset));
}

// Takes a copy of the steps, because it goes on after the caller's pattern may be gone.
Task<> Rumble(Steps steps) {
    float passed = 0;  // s
    for (const HapticStep& step : steps) {
        // Waits from start to start, whatever the Duration: Failure waits 0 and then 170 ms. The
        // steps must therefore be sorted by Time.
        co_await Delay(std::chrono::milliseconds(std::lround((step.Time - passed) * 1000)));
        passed = step.Time;
        // Asked again after each wait, so switching haptics off stops a pattern midway.
        if (!Device::Current().AreHapticsOn) co_return;
        // One of the two motors hums, the other one buzzes.
        Gamepad::Rumble(step.Intensity * std::min(2 * (1 - step.Sharpness), 1.0f),
                        step.Intensity * std::min(2 * step.Sharpness, 1.0f), step.Duration);
    }
}

}  // namespace

void Haptics::Play(HapticPreset preset) {
    if (!Device::Current().AreHapticsOn) return;
    Log::Info(fmt::format("haptics: {}", EnumName(preset)));
    Rumble(StepsOf(preset)).Forget("a gamepad's rumble");
}

void Haptics::Play(const HapticPattern& pattern) {
    if (!Device::Current().AreHapticsOn) return;
    Log::Info(fmt::format("haptics: {} and {} steps", pattern.Ios.size(), pattern.Android.size()));
    // Gamepads follow the steps for Ios; those for Android are only counted in the log.
    Rumble(pattern.Ios).Forget("a gamepad's rumble");
}

}  // namespace Engine
