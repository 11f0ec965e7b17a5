/*
 * Checks rewards in two ways. First CheckRewards walks through the raw JSON of the tables, where
 * CheckBelow finds objects with a Type at any depth and hands them to CheckReward, which looks up
 * what they give. Then it reads passes, the wheel, daily rewards and buddies' rewards as their own
 * types and checks rules that span several rewards, such as levels without gaps or pools that fill
 * the wheel.
 */
#include <algorithm>
#include <boost/json/value.hpp>
#include <set>

#include "engine/base/JsonParse.h"
#include "game/economy/wheel/WheelSpinDefinition.h"
#include "game/records/social/BuddiesRewards.h"
#include "game/rewards/RewardUtils.h"
#include "game/tables/Tables.h"
#include "game/tables/economy/RacePassSeasonData.h"

namespace Orvane {
namespace {

using Engine::JsonValue;

struct Kind {
    std::string_view Type;
    // Empty if the reward is a mere amount, so that no row is looked up.
    std::string_view Table;  // where the thing stands
    std::string_view Id;     // how the reward names it
};
constexpr Kind Kinds[] = {
    {"PILOT", "PILOTS", "PilotID"},
    {"BIKEPART", "BIKEPARTS", "BikePartID"},
    {"DRINK", "DRINKS", "DrinkID"},
    {"BIKE", "BIKES", "BikeID"},
    {"BOOSTER", "BOOSTERS", "BoosterID"},
    {"DAILY_BOOSTER", "BOOSTERS", "BoosterID"},
    {"RACEPOINT", "", ""},
    {"SOFT_TEMP_MODIFIER", "", ""},
    {"RP_TEMP_MODIFIER", "", ""},
    {"TROPHY_TEMP_MODIFIER", "", ""},
};
// They have no card that the wheel could show.
constexpr std::string_view WithoutCard[] = {"RACEPOINT", "DAILY_BOOSTER"};

// Gives 0 for a member that is missing or no whole number, such as a text or 2.5. The callers ask
// for at least 1, so such amounts fail without a check of their own. The record has to be an
// object.
std::int64_t NumberOf(const JsonValue& record, std::string_view member) {
    const JsonValue* value = record.get_object().if_contains(member);
    return value && value->is_int64() ? value->get_int64() : 0;
}

bool HasRow(Tables& tables, const Kind& kind, std::int64_t id) {
    static_cast<void>(id);
    // at throws if the table isn't loaded.
    const JsonValue rows = Engine::ParseJson(tables.Texts.at(std::string(kind.Table)));
    return std::ranges::any_of(rows.get_array(),
                               [&](const JsonValue& row) { return NumberOf(row, "ID") == id; });
}

void CheckReward(Tables& tables, const std::string& table, const std::string& place,
                 const JsonValue& reward) {
    // CheckBelow has made sure that Type is there and is a string.
    const std::string_view type = reward.at("Type").get_string();
    const auto check = [&](bool holds, std::string_view rule) {
        tables.Check(holds, table, place, rule);
    };
    if (type == "CURRENCY") {
        const JsonValue* currency = reward.get_object().if_contains("Currency");
        // A reward that names no currency gives coins. Coins need at least 100, other currencies
        // at least 1, so 50 fails as coins and passes as something else.
        const bool isCoins = !currency || *currency == "SOFT";
        check(NumberOf(reward, "BaseAmount") >= (isCoins ? 100 : 1), "the reward gives too little");
        return;
    }
    const auto* kind = std::ranges::find(Kinds, type, &Kind::Type);
    if (kind == std::end(Kinds)) return;  // a condition, or a mistake that reading reports
    check(NumberOf(reward, "Amount") >= 1, "the reward gives nothing");
    if (!kind->Table.empty())
        check(HasRow(tables, *kind, NumberOf(reward, kind->Id)), "there is no such reward");
    // The wheel and the shop show their rewards as cards, so kinds without one can't stand there.
    if (table == "WHEEL_SPIN" || table.starts_with("SHOP_"))
        check(!std::ranges::count(WithoutCard, type), "the reward has no card");
}

// Rewards stand at any depth; each is named by the way to it.
void CheckBelow(Tables& tables, const std::string& table, const std::string& place,
                const JsonValue& value) {
    // The place grows with each step down: the member FreeReward of the fourth element becomes
    // "/3/FreeReward". Numbers, texts and nulls end the way.
    if (value.is_array()) {
        for (std::size_t i = 0; i < value.get_array().size(); ++i)
            CheckBelow(tables, table, fmt::format("{}/{}", place, i), value.get_array()[i]);
    } else if (value.is_object()) {
        const JsonValue* type = value.get_object().if_contains("Type");
        // The walk goes on below a reward, so one inside another is found too.
        if (type && type->is_string()) CheckReward(tables, table, place, value);
        for (const auto& member : value.get_object())
            CheckBelow(tables, table, fmt::format("{}/{}", place, std::string_view(member.key())),
                       member.value());
    }
}

// Both types of passes have the same levels and differ only in what surrounds them.
template <class Pass>
void CheckPass(Tables& tables, std::string_view table) {
    for (const Pass& pass : tables.Read<std::vector<Pass>>(table)) {
        std::size_t next = 0;
        for (const RacePass::RacePassLevelData& level : pass.racePassLevels) {
            // Levels are numbered from 0, anew in each pass.
            tables.Check(level.ID == next++, table, level.ID, "the levels have a gap");
            tables.Check(level.PointToUnlock > 0, table, level.ID, "the level is free");
            tables.Check(level.FreeReward && level.PremiumReward, table, level.ID,
                         "a reward is missing");
        }
        tables.Check(next > 0, table, pass.ID, "the pass has no levels");
    }
}

void CheckWheel(Tables& tables) {
    const auto wheel = tables.Read<WheelSpin::WheelSpinDefinition>("WHEEL_SPIN");
    const auto rare = static_cast<std::size_t>(wheel.RareRewardSlots);
    // With 12 slots of which 2 are rare, a pool needs at least 10 normal and 2 rare rewards. More
    // rare slots than slots would wrap around to a huge number that no pool reaches.
    const auto normal = static_cast<std::size_t>(wheel.SlotsCount) - rare;
    std::size_t next = 0;
    for (const auto& serie : wheel.Series) {
        tables.Check(serie->SeriesID == next++, "WHEEL_SPIN", serie->SeriesID,
                     "the series have a gap");
        // The free and the paid spin draw from pools of their own, and each has to fill the wheel
        // by itself.
        for (const WheelSpin::WheelRewardPool* pool : {&serie->Free, &serie->Paid}) {
            tables.Check(pool->Rewards.size() >= normal && pool->RareRewards.size() >= rare,
                         "WHEEL_SPIN", serie->SeriesID, "a pool doesn't fill the wheel");
            for (const auto* rewards : {&pool->Rewards, &pool->RareRewards})
                for (const auto& reward : *rewards)
                    tables.Check(reward && reward->Weight > 0, "WHEEL_SPIN", serie->SeriesID,
                                 "a reward never comes");
        }
    }
}

}  // namespace

void CheckRewards(Tables& tables) {
    // Goes over a copy of the texts. Those that don't begin like an object or an array are left
    // out and never parsed.
    for (const auto& [table, text] : std::map(tables.Texts))
        if (text.starts_with('{') || text.starts_with('['))
            CheckBelow(tables, table, "", Engine::ParseJson(text, table));

    CheckPass<RacePass::RacePassSeasonData>(tables, "RACE_PASSES");
    CheckPass<RacePass::GrandPrixRacePassData>(tables, "GRAND_PRIX_RACE_PASSES");
    CheckWheel(tables);
    // The result isn't used; that the table can be read is all that is tested.
    tables.Read<RewardSystem::RewardUtilsData>("REWARD_UTILS_DATA");

    // With a multiple of four, every day would bring the same.
    const auto daily = tables.Read<RewardSystem::Rewards>("DAILY_REWARD_BOOSTER_LIST");
    tables.Check(daily.size() % 4 != 0, "DAILY_REWARD_BOOSTER_LIST", daily.size(),
                 "each day brings the same");
    // The sets have no ID, so a failure is reported by their position, counted from 0.
    std::size_t set = 0;
    for (const auto& [rewards] : tables.Read<std::vector<BuddyRewardSet>>("BUDDIES_REWARDS")) {
        // less_equal makes equal neighbours count as unsorted, so the points must truly rise: 10,
        // 20, 30 passes and 10, 20, 20 fails.
        tables.Check(
            rewards.size() == 3 &&
                std::ranges::is_sorted(rewards, std::less_equal(), &BuddiesReward::PointToUnlock),
            "BUDDIES_REWARDS", set++, "a set has three rewards, each further than the last");
    }
}

}  // namespace Orvane
