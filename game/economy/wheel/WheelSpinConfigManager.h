#pragma once

#include "game/economy/wheel/WheelConfigData.h"

namespace Orvane::WheelSpin {

/// What lies on the wheel now, and where it stops.
class WheelSpinConfigManager {
public:
    explicit WheelSpinConfigManager(std::int32_t slotsCount) : _slotsCount(slotsCount) {}

    /// What the player can spin for now.
    const WheelConfigData& LoadConfig();
    /// For the day's free spin, or for those that cost a token.
    const WheelConfigData& GetOrLoadConfig(bool premium, std::uint16_t mostAdvancedSerie,
                                           std::uint32_t wheelSpinned);
    const WheelConfigData& Config() const { return _config; }
    /// Each field as likely as its weight says, anew at each call.
    WheelSpinResult GetSpinResult() const;

private:
    std::int32_t _slotsCount;  // that the scene has
    WheelConfigData _config;
};

}  // namespace Orvane::WheelSpin
