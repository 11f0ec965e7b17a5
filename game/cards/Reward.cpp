/*
 * Maps the type names used in JSON to the reward classes that they stand for. Code that reads a
 * shared pointer to Reward from JSON, such as the script step "grant", can so get the right class
 * without knowing it: a row with the type "BOOSTER" becomes a BoosterReward. A new kind of reward
 * needs an entry here before it can be read by name.
 */
#include "game/cards/Reward.h"

#include <array>

#include "game/cards/rewards/BikePartReward.h"
#include "game/cards/rewards/BikeReward.h"
#include "game/cards/rewards/BoosterReward.h"
#include "game/cards/rewards/CurrencyReward.h"
#include "game/cards/rewards/DailyBoosterReward.h"
#include "game/cards/rewards/DrinkReward.h"
#include "game/cards/rewards/PilotReward.h"
#include "game/cards/rewards/RPTempModifierReward.h"
#include "game/cards/rewards/RacePointReward.h"
#include "game/cards/rewards/SoftCurrencyTempModifierReward.h"
#include "game/cards/rewards/TrophyTempModifierReward.h"

using namespace Orvane::RewardSystem;

std::span<const Engine::JsonKind<Reward>> Engine::JsonKinds<Reward>::Table() {
    // Static because the returned span merely points at the array, which must outlive the call.
    static const std::array Kinds = {
        MakeJsonKind<CurrencyReward, Reward>("CURRENCY"),
        MakeJsonKind<PilotReward, Reward>("PILOT"),
        MakeJsonKind<BikePartReward, Reward>("BIKEPART"),
        MakeJsonKind<DrinkReward, Reward>("DRINK"),
        MakeJsonKind<BikeReward, Reward>("BIKE"),
        MakeJsonKind<BoosterReward, Reward>("BOOSTER"),
        MakeJsonKind<DailyBoosterReward, Reward>("DAILY_BOOSTER"),
        MakeJsonKind<RacePointReward, Reward>("RACEPOINT"),
        MakeJsonKind<SoftCurrencyTempModifierReward, Reward>("SOFT_TEMP_MODIFIER"),
        MakeJsonKind<RPTempModifierReward, Reward>("RP_TEMP_MODIFIER"),
        MakeJsonKind<TrophyTempModifierReward, Reward>("TROPHY_TEMP_MODIFIER"),
    };
    return Kinds;
}
