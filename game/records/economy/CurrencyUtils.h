#pragma once

#include <cstdint>
#include <string_view>
#include "engine/assets/Picture.h"
#include "engine/base/Task.h"
#include "game/terms/CurrencyType.h"

namespace Orvane::CurrencyUtils {

/// For the inside of texts. Whether he has enough makes no difference yet.
std::string_view GetCurrencyIconKey(CurrencyType currency, bool hasEnough = true);
/// The more, the bigger the pile.
Engine::Task<Engine::Share<Engine::Picture>> GetCurrencyIcon(std::uint32_t amount,
                                                             CurrencyType currency);
/// Of its name's text.
std::string_view GetCurrencyNameKey(CurrencyType currency);
std::uint64_t GetHardCurrencyFromDailyStreak(std::uint32_t dailyStreak);

}  // namespace Orvane::CurrencyUtils
