#pragma once

#include "engine/base/DateTime.h"
#include "game/tables/economy/Reward.h"

namespace Orvane::WheelSpin {

/// One field of the wheel.
struct WheelEntryData {
    std::int32_t ID = 0;
    std::string Name;
    float Weight = 1;
    std::shared_ptr<RewardSystem::Reward> Reward;
    std::int32_t SlotIndex = 0;  // where it is shown
};

/// What lies on the wheel until the next spin.
struct WheelConfigData {
    Engine::DateTime LastUpdated;  // UTC
    bool Free = false;
    std::string ID;  // the series
    std::vector<WheelEntryData> Entries;
};

struct WheelSpinResult {
    bool Success = false;
    WheelEntryData Entry;
};

}  // namespace Orvane::WheelSpin
