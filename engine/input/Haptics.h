#pragma once

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <vector>

namespace Engine {

enum class HapticPreset { LightImpact, MediumImpact, HeavyImpact, Success, Failure };
BOOST_DESCRIBE_ENUM(HapticPreset, LightImpact, MediumImpact, HeavyImpact, Success, Failure)

/// A pulse of a pattern.
struct HapticStep {
    float Time = 0;       // seconds from the start
    float Duration = 0;   // seconds
    float Intensity = 1;  // 0 to 1
    float Sharpness = 0.5f;

    BOOST_DESCRIBE_CLASS(HapticStep, (), (Time, Duration, Intensity, Sharpness), (), ())
};

/// A pattern for each kind of device: they feel different.
struct HapticPattern {
    std::vector<HapticStep> Ios;
    std::vector<HapticStep> Android;

    BOOST_DESCRIBE_CLASS(HapticPattern, (), (Ios, Android), (), ())
};

/// Lets the player feel what happens, unless Device::AreHapticsOn is off: by the gamepads that are
/// plugged in. The log tells it, too.
class Haptics {
public:
    static void Play(HapticPreset preset);
    static void Play(const HapticPattern& pattern);
};

}  // namespace Engine
