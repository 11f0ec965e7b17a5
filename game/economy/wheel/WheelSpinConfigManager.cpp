/*
 * Fills the wheel for the current player and draws the winning entry by weight. Loading replaces
 * the kept config and the draw reads it, so a load has to come first. The references handed out
 * show whatever was loaded last.
 */
#include "game/economy/wheel/WheelSpinConfigManager.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "game/economy/wheel/WheelConfigBuilder.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"

namespace Orvane::WheelSpin {

const WheelConfigData& WheelSpinConfigManager::LoadConfig() {
    const GameStateSystem::GameState& state = GameStateSystem::GameState::Current();
    const std::uint16_t serie = state.SeriesPlayerData->GetMostAdvancedSerieID();
    // Once the free spin is claimed the paid wheel is loaded, and a series of 0 counts as 1.
    return GetOrLoadConfig(state.DailyData->FreeWheelSpinRewardClaimed,
                           std::max<std::uint16_t>(serie, 1), state.Stats->WheelSpinned);
}

const WheelConfigData& WheelSpinConfigManager::GetOrLoadConfig(bool premium,
                                                               std::uint16_t mostAdvancedSerie,
                                                               std::uint32_t wheelSpinned) {
    _config = WheelConfigBuilder::GetConfig(!premium, mostAdvancedSerie, wheelSpinned);
    // The scene has a fixed number of places, so a config of another length gives way to the test
    // one.
    if (std::ssize(_config.Entries) != _slotsCount)
        _config = WheelConfigBuilder::GetTestConfig(!premium, _slotsCount);
    return _config;
}

WheelSpinResult WheelSpinConfigManager::GetSpinResult() const {
    if (_config.Entries.empty()) {
        Engine::Log::Error("[WheelConfig] No entries available.");
        return {};
    }
    float total = 0;
    for (const WheelEntryData& entry : _config.Entries)
        total += std::max(entry.Weight, 0.0f);
    if (total <= 0) {
        Engine::Log::Error("[WheelConfig] Total weight <= 0.");
        return {};
    }
    // With weights 5, 3 and 2, a draw of 6 passes 5 and stops at 8, the second entry. Negative
    // weights count as 0 in both loops, or sum and total would disagree.
    const float draw = Engine::Random::Shared().Float(0, total);
    float sum = 0;
    for (const WheelEntryData& entry : _config.Entries) {
        sum += std::max(entry.Weight, 0.0f);
        if (draw <= sum) return {.Success = true, .Entry = entry};
    }
    return {.Success = true, .Entry = _config.Entries.back()};
}

}  // namespace Orvane::WheelSpin
