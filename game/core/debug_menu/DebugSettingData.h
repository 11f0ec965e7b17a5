#pragma once

#include <boost/describe/enum.hpp>
#include <functional>
#include <string>
#include <variant>
#include <vector>

namespace Orvane {

/// Each has a panel of its own in the debug menu.
enum class DebugSettingCategory {
    Race,
    AI,
    Tire_Soft,
    Tire_Medium,
    Tire_Hard,
    Pilot,
    Bike,
    Quality,
    Strategy,
    None,
};
BOOST_DESCRIBE_ENUM(DebugSettingCategory, Race, AI, Tire_Soft, Tire_Medium, Tire_Hard, Pilot, Bike,
                    Quality, Strategy, None)

// A setting outlives whoever registers it, so its callbacks look up what they change.

struct DebugSettingSliderData {
    std::string Id;
    DebugSettingCategory Category = DebugSettingCategory::None;
    std::string Label;
    float MinValue = 0;
    float MaxValue = 1;
    float DefaultValue = 0;
    std::function<void(float)> OnValueChanged;
};

struct DebugSettingToggleData {
    std::string Id;
    DebugSettingCategory Category = DebugSettingCategory::None;
    std::string Label;
    bool DefaultValue = false;
    std::function<void(bool)> OnToggleChanged;
};

struct DebugSettingButtonData {
    std::string Id;
    DebugSettingCategory Category = DebugSettingCategory::None;
    std::string Label;
    std::vector<std::function<void()>> OnButtonPressed;
};

using DebugSettingData =
    std::variant<DebugSettingSliderData, DebugSettingToggleData, DebugSettingButtonData>;

}  // namespace Orvane
