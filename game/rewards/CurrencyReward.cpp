/*
 * Turns a base amount into the amount that is really paid and uses that one figure for granting,
 * describing and showing. It is worked out anew on each call from the player's most advanced
 * series, so nothing but the base is stored. Merging two rewards therefore adds their bases.
 */
#include "game/rewards/CurrencyReward.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/base/Reflection.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/CurrencyData.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/economy/CurrencyUtils.h"
#include "game/records/inventory/ProgressionUtils.h"

namespace Orvane::RewardSystem {

REGISTER_REWARD(CurrencyReward, "CURRENCY");

std::uint32_t CurrencyReward::ComputeFinalAmount() const {
    constexpr std::uint32_t LargeAmount = 50000;
    // Other currencies are paid exactly as written, without inflation or rounding.
    if (Currency != CurrencyType::SOFT) return BaseAmount;
    // Without a game state service there is no record to read, so series 1 stands in.
    const bool hasPlayer =
        Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>();
    const std::uint16_t serie = hasPlayer ? Record<SeriesPlayerData>().GetMostAdvancedSerieID() : 1;
    const auto inflated = static_cast<std::uint32_t>(static_cast<float>(BaseAmount) *
                                                     ProgressionUtils::GetRewardInflation(serie));
    // A double keeps the division below from cutting off the fraction. With base 1234 and
    // inflation 1.5, 1851 / 100 = 18.51 becomes 19, so 1900 is paid; exactly 50000 already uses
    // steps of 1000.
    const double step = inflated < LargeAmount ? 100 : 1000;
    const auto rounded = static_cast<std::uint32_t>(std::nearbyint(inflated / step) * step);
    return rounded == 0 ? inflated : rounded;  // the last tickets of a season are worth little
}

void CurrencyReward::Grant() {
    Edit<CurrencyData>()->Add(Currency, ComputeFinalAmount());
}

bool CurrencyReward::IsSameAs(const Reward& other) const {
    // The exact type is compared first, which makes the cast valid and keeps a
    // StaticCurrencyReward from merging with an inflated one.
    return typeid(other) == typeid(*this) &&
           static_cast<const CurrencyReward&>(other).Currency == Currency;
}

bool CurrencyReward::TryAdd(const Reward& other) {
    if (!IsSameAs(other)) return false;
    BaseAmount += static_cast<const CurrencyReward&>(other).BaseAmount;
    return true;
}

std::string CurrencyReward::Describe() const {
    return fmt::format("{} {}", GetAmount(), Engine::EnumName(Currency));
}

Engine::Task<RewardInfo> CurrencyReward::GetRewardInfo() const {
    // Amount and name are taken before the wait for the icon, so nothing after it reads this
    // reward.
    const std::uint32_t amount = ComputeFinalAmount();
    const std::string name(CurrencyUtils::GetCurrencyNameKey(Currency));
    co_return RewardInfo{.ID = ID(),
                         .Icon = co_await CurrencyUtils::GetCurrencyIcon(amount, Currency),
                         .RewardName = name,
                         .SubtitleKey = name,
                         .Amount = amount};
}

}  // namespace Orvane::RewardSystem
