/*
 * Answers questions about a currency's looks from its row in Currencies, and has a fallback where
 * there is no row.
 */
#include "game/records/economy/CurrencyUtils.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/constants/K.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/economy/Currencies.h"

namespace Orvane::CurrencyUtils {

using namespace Engine;

namespace {

// The large bound is tested first, because an amount above it is above the medium one too. Both
// are exclusive: 4000 of SOFT still shows the plain picture, 4001 the medium pile, 20001 the large
// one.
std::string_view AddressOf(std::uint32_t amount, CurrencyType currency) {
    const CurrencyRow* const row = Currencies.Find(currency);
    if (!row) return "";
    return amount > row->Large    ? row->LargePile
           : amount > row->Medium ? row->MediumPile
                                  : row->Picture;
}

}  // namespace

std::string_view GetCurrencyIconKey(CurrencyType currency, bool hasEnough) {
    const CurrencyRow* const row = Currencies.Find(currency);
    return row ? row->Icon : "";
}

Task<Share<Picture>> GetCurrencyIcon(std::uint32_t amount, CurrencyType currency) {
    return Service::ServiceLocator::Current()
        .Get<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Picture>(std::string(AddressOf(amount, currency)));
}

// A currency without a row gets the key of the general word.
std::string_view GetCurrencyNameKey(CurrencyType currency) {
    const CurrencyRow* const row = Currencies.Find(currency);
    return row ? row->NameKey : "Generic.Currency";
}

std::uint64_t GetHardCurrencyFromDailyStreak(std::uint32_t dailyStreak) {
    return dailyStreak * K::HARD_CURRENCY_PER_DAILY_STREAK;
}

}  // namespace Orvane::CurrencyUtils
