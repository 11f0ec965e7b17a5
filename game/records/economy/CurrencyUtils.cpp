#include "game/records/economy/CurrencyUtils.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/constants/K.h"
#include "game/core/constants/Keys.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/text/Icon.h"

namespace Orvane::CurrencyUtils {

using namespace Engine;

namespace {

// From more than these amounts on, the second and the third picture.
struct Piles {
    std::uint32_t Medium;
    std::uint32_t Large;
    std::string_view Icons[3];
};
constexpr Piles SoftPiles = {4000,
                             20000,
                             {Keys::REWARD_CURRENCY_SOFT_ICON_1, Keys::REWARD_CURRENCY_SOFT_ICON_2,
                              Keys::REWARD_CURRENCY_SOFT_ICON_3}};
constexpr Piles HardPiles = {40,
                             250,
                             {Keys::REWARD_CURRENCY_HARD_ICON_1, Keys::REWARD_CURRENCY_HARD_ICON_2,
                              Keys::REWARD_CURRENCY_HARD_ICON_3}};

std::string_view IconOf(const Piles& piles, std::uint32_t amount) {
    return piles.Icons[(amount > piles.Medium) + (amount > piles.Large)];
}

std::string_view AddressOf(std::uint32_t amount, CurrencyType currency) {
    switch (currency) {
        case CurrencyType::SOFT:
            return IconOf(SoftPiles, amount);
        case CurrencyType::HARD:
            return IconOf(HardPiles, amount);
        case CurrencyType::SEASON:
            return Keys::REWARD_CURRENCY_SEASON_ICON;
        case CurrencyType::PREMIUM_WHEEL_SPIN:
            return Keys::REWARD_CURRENCY_PREMIUM_WHEEL_SPIN_ICON;
    }
    return "";
}

}  // namespace

std::string_view GetCurrencyIconKey(CurrencyType currency, bool hasEnough) {
    using namespace UI::TextIcons;
    switch (currency) {
        case CurrencyType::SOFT:
            return Icon::Soft;
        case CurrencyType::HARD:
            return Icon::Hard;
        case CurrencyType::SEASON:
            return Icon::Season;
        case CurrencyType::PREMIUM_WHEEL_SPIN:
            return Icon::PremiumWheelSpin;
    }
    return "";
}

Task<Share<Picture>> GetCurrencyIcon(std::uint32_t amount, CurrencyType currency) {
    return Service::ServiceLocator::Current()
        .Get<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Picture>(std::string(AddressOf(amount, currency)));
}

std::string_view GetCurrencyNameKey(CurrencyType currency) {
    switch (currency) {
        case CurrencyType::SOFT:
            return "Generic.SoftCurrency";
        case CurrencyType::HARD:
            return "Generic.HardCurrency";
        case CurrencyType::SEASON:
            return "Generic.WeeklyCurrency";
        case CurrencyType::PREMIUM_WHEEL_SPIN:
            return "Generic.PremiumWheelSpin";
    }
    return "Generic.Currency";
}

std::uint64_t GetHardCurrencyFromDailyStreak(std::uint32_t dailyStreak) {
    return dailyStreak * K::HARD_CURRENCY_PER_DAILY_STREAK;
}

}  // namespace Orvane::CurrencyUtils
