/*
 * Holds a rider's stats by type and passes base values and modifiers on to them. On construction
 * it sets the base values and registers with the stats service, if there is one, which at once
 * adds the global modifiers through RegisterModifier. Values are worked out anew on each request,
 * so a change shows up in the next call.
 */
#include "game/records/stats/StatsManager.h"

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/stats/DrinkModifier.h"
#include "game/tables/cards/DrinkDatabase.h"

namespace Orvane::StatsSystem {

using Engine::Share;

StatsManager::StatsManager(const StatValues& baseValues) {
    SetBaseValues(baseValues);
    // Without the service the manager stands alone, and the destructor has nothing to undo.
    if (!Service::ServiceLocator::Current().Has<IStatsService>()) return;
    _service = Service::ServiceLocator::Current().Get<IStatsService>();
    _service->RegisterStatsManager(*this);
}

StatsManager::~StatsManager() {
    // The service keeps a bare pointer to this object, so it must be told before the stats go.
    if (_service) _service->UnregisterStatsManager(*this);
}

void StatsManager::SetBaseValues(const StatValues& values) {
    // A stat that is absent from the new values keeps its old base.
    for (const auto& [type, value] : values)
        _stats[type].SetBaseValue(static_cast<std::int32_t>(value));
}

std::int32_t StatsManager::GetStatValue(StatsType type) const {
    if (const Stats* stat = _stats.Find(type)) return stat->Value();
    Engine::Log::Warning(fmt::format("[STATS MANAGER] Stat of type {} not found. Returning 0.",
                                     Engine::EnumName(type)));
    return 0;
}

std::int32_t StatsManager::GetSumStats(StatsType typeToExclude) const {
    std::int32_t sum = 0;
    for (const auto& [type, stat] : _stats)
        if (type != typeToExclude) sum += stat.Value();
    return sum;
}

void StatsManager::RegisterModifier(StatsType type, Share<StatsModifier> modifier) {
    // The index creates a missing stat, which is why a later UnregisterModifier for it finds one.
    _stats[type].AddModifier(std::move(modifier));
}

void StatsManager::UnregisterModifier(StatsType type, const Share<StatsModifier>& modifier) {
    Stats* stat = _stats.Find(type);
    if (!stat)
        throw Engine::InvalidOperation(
            fmt::format("[STATS MANAGER] Stat of type {} not found.", Engine::EnumName(type)));
    // Only a missing stat throws; a modifier that the stat doesn't hold is passed over.
    stat->RemoveModifier(modifier);
}

std::shared_ptr<DrinkData> StatsManager::GetDrink(StatsType type) const {
    const Stats* stat = _stats.Find(type);
    if (!stat) return nullptr;
    // Modifiers are sorted by priority, so of several drinks the one with the lowest number is
    // returned.
    for (const Share<StatsModifier>& modifier : stat->GetModifiers())
        if (const auto* drink = dynamic_cast<const DrinkModifier*>(modifier.Get()))
            return DrinkDatabase::GetInstance()->Find(drink->DrinkID());
    return nullptr;
}

std::shared_ptr<DrinkData> StatsManager::GetAnyDrink() const {
    for (const StatsType type : Engine::EnumValues<StatsType>())
        if (std::shared_ptr<DrinkData> drink = GetDrink(type)) return drink;
    return nullptr;
}

std::string StatsManager::ToString() const {
    std::string text;
    for (const auto& [type, stat] : _stats)
        text +=
            fmt::format("{}{}: {}", text.empty() ? "" : ", ", Engine::EnumName(type), stat.Value());
    return text;
}

}  // namespace Orvane::StatsSystem
