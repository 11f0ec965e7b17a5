/*
 * Collects the names under which remote tables and texts are looked up, so that callers share one
 * spelling. The constants view string literals, which live as long as the program; a caller that
 * needs a std::string makes its own copy.
 */
#pragma once

#include <string_view>

namespace Keys {

// Remote tables and values.
inline constexpr std::string_view SHOP_DAILY = "SHOP_DAILY";
inline constexpr std::string_view BOOSTERS = "BOOSTERS";
inline constexpr std::string_view SHOP_BIKES = "SHOP_BIKES";
inline constexpr std::string_view SHOP_DRINKS = "SHOP_DRINKS";
inline constexpr std::string_view SHOP_SOFTCURRENCY = "SHOP_SOFTCURRENCY";
inline constexpr std::string_view SHOP_HARDCURRENCY = "SHOP_HARDCURRENCY";
inline constexpr std::string_view SHOP_SEASON = "SHOP_SEASON";
inline constexpr std::string_view DROP_RATES = "DROP_RATES";
// RewardUtils::Data loads the size multipliers under this name.
inline constexpr std::string_view REWARD_UTILS_DATA = "REWARD_UTILS_DATA";
// In the bundle keys the value turns the words of the constant around. The value is what is looked
// up, so it must not be adapted to the constant's name.
inline constexpr std::string_view PILOT_BUNDLES = "BUNDLES_PILOT";
inline constexpr std::string_view PART_BUNDLES = "BUNDLES_PART";
inline constexpr std::string_view DRINK_BUNDLES = "BUNDLES_DRINK";
inline constexpr std::string_view SOFT_CURRENCY_BUNDLES = "BUNDLES_SOFT_CURRENCY";
inline constexpr std::string_view HARD_CURRENCY_BUNDLES = "BUNDLES_HARD_CURRENCY";

// The string table and keys into it.
inline constexpr std::string_view LOCA_STARTER_BOOSTER = "Booster.Starter";
inline constexpr std::string_view LOCA_REWARD_NEW_BIKE = "Reward.NewBike";
// DrinkReward shows this text as its subtitle.
inline constexpr std::string_view LOCA_REWARD_DRINK_BOOST = "Reward.DrinkBoost";

}  // namespace Keys
