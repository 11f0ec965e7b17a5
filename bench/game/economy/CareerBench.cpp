/*
 * Plays whole careers through the game's records and gathers their figures in one RuleTable, which
 * is printed after the last career. PlayFourteenWeeks opens a new OnlineGame for each career,
 * calls LiveDay day after day, and reads series, score, line-up, packs and duels in between.
 * Career itself keeps little more than counters, its dice and the last line-up plan: progress lies
 * in the shared GameState, which it changes through claims, purchases and race results. Rewards
 * and spending come before each duel, because they decide the team that rides it.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <ranges>

#include "engine/base/Random.h"
#include "game/bike/model/StatsConfig.h"
#include "game/competition/matchmaking/AsyncMatchmaker.h"
#include "game/competition/seasons/SeasonRewards.h"
#include "game/core/constants/K.h"
#include "game/economy/ads/BookAdvertisement.h"
#include "game/economy/challenges/ClaimChallenge.h"
#include "game/economy/race_pass/ClaimRacePass.h"
#include "game/economy/rewards/ClaimDailyRewards.h"
#include "game/economy/shop/Purchase.h"
#include "game/economy/wheel/WheelSpinConfigManager.h"
#include "game/race/parties/SerieParty.h"
#include "game/race/results/SerieRaceResults.h"
#include "game/records/AllTeamsData.h"
#include "game/records/BuddiesData.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/Inventory.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/economy/ChallengeDatabases.h"
#include "game/records/inventory/IBoosterDeliveryService.h"
#include "game/records/teams/LineUpPlan.h"
#include "game/rewards/boosters/BoosterDatabase.h"
#include "game/rewards/drops/DropRateDataBase.h"
#include "game/rewards/shop/ShopDatabases.h"
#include "game/social/buddies/ClaimNextReward.h"
#include "game/tables/competition/SerieDatabase.h"
#include "game/trials/UpgradeBalance.h"
#include "support/OnlineGame.h"
#include "support/RuleTable.h"
#include "support/Writable.h"

// How fast a player gets on who rides eight duels a day, takes every reward and
// spends all on his line-up. He meets the rivals whom the matchmaking finds for
// him; how often he beats them follows from both teams' scores, as in the races
// of the step "live". The tables are balanced when all rules hold that the
// bench prints. The scores are those of the day on which a series opens, in
// percent of the least that is recommended there.

namespace Orvane {
namespace {

using GameStateSystem::GameState;
using Parties::Participant;
using Parties::ParticipantType;
using Parties::SerieParty;
using Shop::Utils::ShopType;

constexpr int Careers = 12;  // each with other luck
constexpr int Days = 98;
constexpr int DuelsPerDay = 8;
constexpr int FirstDuels = 10;
constexpr std::uint32_t FeesKept = 3;  // the duels that he could lose in a row and still ride on
constexpr double SecondsBetweenDuels = 900;
constexpr double Day = 24 * 3600;
constexpr int SlotsOfWheel = 6;

// Goes through the range twice, so it must be one that can be read again, and it must not be
// empty, as its length is the divisor. Two true facts of three give 66.7.
double Percent(std::ranges::range auto&& facts) {
    return 100.0 * static_cast<double>(std::ranges::count(facts, true)) /
           static_cast<double>(std::ranges::distance(facts));
}

/// The made-up player. All that he does is booked by the game's own rules.
class Career {
public:
    explicit Career(int seed) : _dice(seed) {
        // The shared generator, from which the game's rules can draw, starts anew for each career.
        // Duels are decided by _dice instead, so other draws don't shift their luck.
        Engine::Random::Shared() = Engine::Random(seed);
        _packs->AddDeliveryBlocker(Engine::MakeShare<Boosters::BoosterBlockerToken>());
        _packs->EnqueueStarterBooster();
    }

    void LiveDay() {
        for (int i = 0; i < DuelsPerDay; ++i) {
            TakeRewards();
            Spend();
            Ride();
            Engine::Time::Skip(SecondsBetweenDuels);
        }
        // The last duel's rewards must be taken before the daily record is reset below.
        TakeRewards();
        Spend();
        // Eight gaps of 900 s have used 7,200 s; the other 79,200 s complete the day.
        Engine::Time::Skip(Day - DuelsPerDay * SecondsBetweenDuels);
        OnlineGame::Finish(Record<CurrentSeasonData>().ResetDataIfNeeded());
        Record<DailyData>().ResetDataIfNeeded();
    }

    std::vector<bool> Wins;  // of all duels, in their order
    // Counts the duels before which his coins fell short of the fee. They are ridden all the same
    // and are in Wins, too.
    int DuelsWithoutFee = 0;
    std::vector<bool> UsefulPacks;  // of all packs, in their order

    std::uint16_t Serie() const { return _state.SeriesPlayerData->GetMostAdvancedSerieID(); }
    /// In percent of the least that is recommended for his series.
    double Score() const {
        const auto serie = _state.SeriesPlayerData->GetMostAdvancedSerieData();
        // A team score of 1,050 where at least 1,000 is recommended gives 105.
        return 100.0 * _state.AllTeamsData->GetSelectedTeam().GetScore() /
               serie->RecommendedTeamScoreRange.Min;
    }
    // Answers from the plan that the last PickLineUp made, so it is as fresh as the last Spend.
    bool IsInLineUp(Rarity rarity) const { return _plan.Has(rarity); }

private:
    /// The logistic curve through what tools/duel_trial.py has shown.
    bool IsBeaten(const Participant& rival, const Participant& player) {
        constexpr double AmongEquals = 0.3;  // he chooses better than they
        constexpr double OfScore = 10;
        // Zero for equal teams, positive when the player's is stronger. Equal teams give 0.3 and a
        // chance of 57%; a lead of 5% gives 0.3 + 10 × 0.049 = 0.79 and a chance of 69%.
        const double ahead = std::log(double(player.Team.GetScore()) / rival.Team.GetScore());
        const double odds = AmongEquals + OfScore * ahead;
        return _dice.Float(0, 1) < 1 / (1 + std::exp(-odds));
    }

    /// With the rival at the front.
    static std::vector<std::shared_ptr<Participant>> FindOpponents(
        const std::shared_ptr<Participant>& player) {
        auto found = OnlineGame::Finish(
            Engine::MakeShare<Matchmaking::AsyncMatchmaker>()->GetParticipantsAsync(
                K::MAX_OPPONENTS, player, true, false));
        // Ride takes the front one, so the result must not be empty. The order within the two
        // groups doesn't matter.
        std::ranges::partition(found,
                               [](const auto& one) { return one->Type == ParticipantType::RIVAL; });
        return found;
    }

    void Ride() {
        const SeriesPlayerData& series = *_state.SeriesPlayerData;
        const std::uint16_t newest = series.GetMostAdvancedSeriePlayerData()->ID;
        Edit<SeriesPlayerData>()->GetSeriePlayerDataBySerieID(newest)->Discovered = true;
        const std::shared_ptr<SerieData> serie = series.GetMostAdvancedSerieData();
        // A player short of coins books one advertisement and rides on, whether or not its reward
        // covers the fee.
        if (!_state.CurrencyData->HasEnough(CurrencyType::SOFT, serie->EntryCost)) {
            ++DuelsWithoutFee;
            BookAdvertisement(AdStreakReward::GOLDS, AdRewards(AdStreakReward::GOLDS).front());
        }
        const auto party = Engine::MakeShare<SerieParty>(serie);
        const auto player = std::make_shared<Participant>(Participant{
            .Team = _state.AllTeamsData->GetSelectedTeam(), .Type = ParticipantType::PLAYER});
        const std::shared_ptr<Participant> rival = FindOpponents(player).front();
        party->EntryFee = serie->EntryCost;
        const bool isWon = IsBeaten(*rival, *player);  // by the strength that he was chosen for
        party->Begin();
        party->SetParticipants({player, rival});
        party->StartRace();
        Wins.push_back(isWon);
        for (const auto& team : {player, rival}) {
            // True for just one of the two: for the player if he has won, for the rival if not.
            // The team ahead gets 16 + 8 = 24 points, the other 10 + 4 = 14.
            const bool isAhead = (team == player) == isWon;
            party->RaceResults->AddTeamResult(
                {.Participant = team,
                 .PilotAResult = {.Position = isAhead ? 3 : 6, .Score = isAhead ? 16 : 10},
                 .PilotBResult = {.Position = isAhead ? 8 : 12, .Score = isAhead ? 8 : 4}});
        }
        // Waited for, so that the rewards taken next already see this duel.
        OnlineGame::Finish(party->SaveResults());
    }

    void TakeRewards() {
        const GameStateSystem::DailyData& day = *_state.DailyData;
        // The rewards count from 0, so the first win claims number 0, and without a win there is
        // no number to claim. As this runs after each duel, no count of wins is passed over. After
        // a lost duel the same number is claimed again.
        if (day.RaceWins > 0) ClaimDailyRewards(day.RaceWins - 1);
        const auto gifts = AdRewards(AdStreakReward::MENU);
        // Starts behind those already watched today: with two of five watched, gifts 2 to 4 are
        // booked.
        for (auto i = static_cast<std::size_t>(AdsWatchedToday(AdStreakReward::MENU));
             i < gifts.size(); ++i)
            BookAdvertisement(AdStreakReward::MENU, gifts[i]);
        SpinWheel();
        // Ends only when a claim has cleared the condition, so ClaimSeasonRewards must make
        // progress each time.
        while (_state.SeasonData->ShouldOpenEndRaceView())
            Season::ClaimSeasonRewards();
        // Claims until the counter stands still. From 4, one claim raises it to 5, the next leaves
        // it at 5, and the loop ends. The start value differs from any real count, so there is at
        // least one try.
        for (std::uint32_t claimed = ~0u; claimed != _state.Buddies->BuddiesRewardsClaimed;) {
            claimed = _state.Buddies->BuddiesRewardsClaimed;
            ClaimNextReward(*_state.Buddies);
        }
        TakeAll<Challenges::ChallengeDailyDatabase>();
        TakeAll<Challenges::ChallengeSeasonDatabase>();
        const GameStateSystem::SeasonRacePassPlayerData& pass = *_state.SeasonRacePassPlayerData;
        // Tries each level again from 0 up to the current one, free and premium, without checking
        // what has been claimed; that is left to ClaimReward.
        for (std::uint32_t level = 0; level <= pass.GetLevel(); ++level)
            for (const bool isPremium : {false, true})
                RacePass::ClaimReward(pass, static_cast<std::uint16_t>(level), isPremium);
        RacePass::ClaimTokens(pass);
        // Comes last, so that packs from all the claims above are opened as well.
        OpenPacks();
    }

    template <class TDatabase>
    static void TakeAll() {
        const auto database = TDatabase::GetInstance();
        // Passes on finished and unfinished challenges alike; ClaimChallenge has to tell them
        // apart.
        for (const auto& challenge : database->Items())
            Challenges::ClaimChallenge(challenge);
    }

    /// Each of them may become a better one first.
    void OpenPacks() {
        while (auto pack = _packs->TakeNextBooster()) {
            const auto rates =
                Drop::Rate::DropRateDataBase::GetInstance()->GetDropRateBySerie(pack->SerieID);
            // Each try uses one up, whether it succeeds or not. Without rates for the series they
            // simply run out and the pack stays as it is.
            while (pack->TriesLeft-- > 0) {
                Boosters::Quality quality = pack->Quality();
                if (!rates || !rates->TryUpgrade(quality, quality)) continue;
                const auto better = Boosters::BoosterDatabase::GetInstance()->CreateBoosterFromID(
                    pack->UpgradeVersionID(), pack->SerieID);
                better->WaitingNumber = pack->WaitingNumber;
                // A better pack doesn't bring back tries: if the first of three succeeds, two are
                // left, and it gets at most those two.
                better->TriesLeft = std::min(better->TriesLeft, pack->TriesLeft);
                pack = better;
            }
            // Granted before the pack is judged, because IsOfUse makes its plan and counts the
            // coins from the records as they are afterwards.
            pack->GrantRewards();
            UsefulPacks.push_back(IsOfUse(*pack));
        }
    }

    /// At once: a card for the line-up, or a level for which he has the coins,
    /// too.
    bool IsOfUse(const Boosters::Booster& pack) const {
        // A plan of its own, since _plan was made before this pack's cards came in.
        const LineUpPlan plan = LineUpPlan::Make();
        const auto isIn = [&](const auto& card) {
            // Type and ID must both match, as a rider and a part could bear the same number.
            return std::ranges::any_of(pack.Rewards, [&](const auto& reward) {
                return reward->DataType() == card->Type() && reward->ID() == card->ID;
            });
        };
        const Teams::AllTeamsData& teams = *_state.AllTeamsData;
        return std::ranges::any_of(plan.Riders,
                                   [&](const auto& rider) {
                                       // A card that already rides in the team is no news; it can
                                       // still count below as a copy for a level.
                                       return !teams.IsPilotEquipped(rider->ID) && isIn(rider);
                                   }) ||
               std::ranges::any_of(plan.Parts,
                                   [&](const auto& part) {
                                       return !teams.IsPartEquipped(part->ID) && isIn(part);
                                   }) ||
               std::ranges::any_of(plan.Upgrades, [&](const UpgradePlan& upgrade) {
                   // The same reserve as in Upgrade: with a fee of 100, a level for 500 counts
                   // only if he has 800 coins.
                   return isIn(upgrade.Card) &&
                          _state.CurrencyData->HasEnough(CurrencyType::SOFT,
                                                         upgrade.Price + FeesToKeep());
               });
    }

    void SpinWheel() {
        WheelSpin::WheelSpinConfigManager wheel(SlotsOfWheel);
        const auto spin = [&](bool isPaid) {
            // The number of spins so far goes into the choice of the wheel, so it is raised after
            // each spin, before the next wheel is loaded.
            wheel.GetOrLoadConfig(isPaid, Serie(), _state.Stats->WheelSpinned);
            wheel.GetSpinResult().Entry.Reward->Grant();
            ++Writable(*_state.Stats).WheelSpinned;
        };
        if (!_state.DailyData->FreeWheelSpinRewardClaimed) {
            spin(false);
            // TakeRewards comes here several times a day; this mark keeps the free spin to one
            // until the daily record is reset.
            Edit<DailyData>()->SetFreeWheelSpinRewardClaimed(true);
        }
        // Tokens won by a spin are spent in the same loop.
        while (_state.CurrencyData->TrySpend(CurrencyType::PREMIUM_WHEEL_SPIN, 1))
            spin(true);
    }

    void Spend() {
        for (const ShopType shelf : {ShopType::Daily, ShopType::Season})
            for (const auto& offer : Shop::GetShopDatabase(shelf)->Offers())
                if (offer->Reward->DataType() != DataType::DRINK) Shop::Purchase(offer, shelf);
        // Bought packs are opened before the upgrades, so that their cards can enter the line-up
        // and its plan.
        OpenPacks();
        // Each round raises one card or buys coins once, then looks at everything anew. It stops
        // when neither is possible.
        while (Upgrade()) {
        }
    }

    void PickLineUp() {
        Teams::AllTeamsData& teams = Writable(*_state.AllTeamsData);
        _plan = LineUpPlan::Make();
        // The plan must name at least two riders; at() throws if it doesn't.
        teams.AssignNewPilot(*_plan.Riders.at(0), Teams::TeamSlot::PILOT_A);
        teams.AssignNewPilot(*_plan.Riders.at(1), Teams::TeamSlot::PILOT_B);
        for (const auto& part : _plan.Parts)
            teams.AssignNewPart(*part);
    }

    /// What brings the most for its price, as long as he can still ride.
    bool Upgrade() {
        GameStateSystem::InventoryData& cards = Writable(*_state.Inventory->Data);
        // Cards, levels and coins may have changed since the last round. This also replaces _plan,
        // so a pointer into it, like the one below, holds only until the next call.
        PickLineUp();
        const UpgradePlan* const plan = _plan.FindAffordable(FeesToKeep());
        // With no upgrade left to wish for, this ends the spending. If there are some but none is
        // affordable, it goes on only if coins could be bought.
        if (!plan) return !_plan.Upgrades.empty() && BuyCoins();
        // A plan may span several levels: from 3 to 5 the card is upgraded twice. If one step
        // fails, the levels reached before it remain.
        while (cards.TryGetData(*plan->Card)->Level < plan->Level)
            if (!cards.UpgradeItem(*plan->Card)) return false;
        // The scores are read from the team, so it has to learn of the new level.
        Writable(*_state.AllTeamsData).UpdateData(plan->Card->ID, plan->Card->Type());
        return true;
    }

    std::uint32_t FeesToKeep() const {
        // Grows with his progress, as the fee is that of the most advanced series.
        return FeesKept * _state.SeriesPlayerData->GetMostAdvancedSerieData()->EntryCost;
    }

    static bool BuyCoins() {
        const auto offers = Shop::GetShopDatabase(ShopType::SoftCurrency)->Offers();
        // Stops at the first offer that can be bought, so one call buys at most one. If none can,
        // the answer is false and Upgrade gives up.
        return std::ranges::any_of(offers, [](const auto& offer) {
            return Shop::Purchase(offer, ShopType::SoftCurrency);
        });
    }

    // Bound when the career is made, so its OnlineGame must exist before it and outlive it.
    const GameState& _state = GameState::Current();
    const Engine::Share<Boosters::IBoosterDeliveryService> _packs =
        Service::ServiceLocator::Current().Need<Boosters::IBoosterDeliveryService>();
    LineUpPlan _plan;
    Engine::Random _dice;
};

/// Whether copies and coins have run out together so far.
void NoteCoins(RuleTable& table, int day) {
    const UpgradeBalance coins = UpgradeBalance::Now();
    const auto name = [&](std::string_view what) {
        return fmt::format("coins, day {:02}: {}", day, what);
    };
    const auto paid = static_cast<double>(coins.Paid);
    const auto waits = static_cast<double>(coins.LineUpWaits);
    table.Note(name("paid for levels"), paid);
    table.Note(name("the line-up waits for"), waits);
    // What the line-up still lacks may cost as much as has been paid so far, but no more: 1,500
    // waiting against 2,000 paid gives 75.
    table.Note(name("in % of those paid"), 100 * waits / paid, {.Most = 100});
    table.Note(name("the other cards wait for"), static_cast<double>(coins.OthersWait));
}

void NoteNewSerie(RuleTable& table, int serie, int day, double score) {
    // Only these three series have limits for their day; the others are noted without any. Series
    // 6 opening on day 18 lies within 15 to 21. The name hides the constant Days of the whole
    // career.
    constexpr std::pair<int, RuleLimits> Days[] = {{2, {1, 3}}, {6, {15, 21}}, {12, {71, 98}}};
    const auto limits = std::ranges::find(Days, serie, &std::pair<int, RuleLimits>::first);
    table.Note(fmt::format("series {:02} opens on day", serie), day,
               limits == std::end(Days) ? RuleLimits() : limits->second);
    table.Note(fmt::format("score in series {:02}, %", serie), score, {95, 105});
}

void PlayFourteenWeeks(benchmark::State& state) {
    constexpr std::pair<const char*, Rarity> Rarities[] = {{"common", Rarity::COMMON},
                                                           {"rare", Rarity::RARE},
                                                           {"epic", Rarity::EPIC},
                                                           {"legendary", Rarity::LEGENDARY}};
    constexpr int DaysOfCoins[] = {2, 7, 21, 60};
    constexpr int FirstWeek = 7;
    constexpr int Month = 28;
    // Outside the loop, so that all careers note into the same table.
    RuleTable table;
    int seed = 0;
    for (auto _ : state) {
        const OnlineGame game;
        // The seeds run from 1 to the number of careers, so each run of the bench plays the same
        // ones.
        Career player(++seed);
        std::map<std::string_view, int> daysWith;
        std::size_t packsBefore = 0;
        for (int day = 1; day <= Days; ++day) {
            const std::uint16_t before = player.Serie();
            player.LiveDay();
            // A day can open more than one series: from 3 to 5, both 4 and 5 are noted, with the
            // score at the day's end.
            for (int serie = before + 1; serie <= player.Serie(); ++serie)
                NoteNewSerie(table, serie, day, player.Score());
            if (std::ranges::count(DaysOfCoins, day)) NoteCoins(table, day);
            // Remembers where day 2 begins. With 9 packs after the first day and 14 after the
            // second, the rule judges the last 5.
            if (day == 1) packsBefore = player.UsefulPacks.size();
            if (day == 2)
                table.Note("packs of use at once on day 2, %",
                           Percent(player.UsefulPacks | std::views::drop(packsBefore)),
                           {.Least = 50});
            // Adds 1 or 0. The entry is made even if the rarity never shows up, so its zero is
            // noted as well.
            for (const auto& [name, rarity] : Rarities)
                daysWith[name] += day > FirstWeek && player.IsInLineUp(rarity);
        }
        table.Note("packs of use at once, %", Percent(player.UsefulPacks));
        for (const auto& [name, days] : daysWith)
            table.Note(fmt::format("days with a card that is {}, %", name),
                       100.0 * days / (Days - FirstWeek), {.Least = 67});
        table.Note("duels without their fee, %",
                   100.0 * player.DuelsWithoutFee / double(player.Wins.size()), {.Most = 1});
        table.Note("duels won of the first ten, %",
                   Percent(player.Wins | std::views::take(FirstDuels)), {55, 70});
        // 98 days hold three whole months of 224 duels each; the last 14 days belong to none.
        for (int month = 0; month < Days / Month; ++month)
            table.Note(fmt::format("duels won in month {}, %", month + 1),
                       Percent(player.Wins | std::views::drop(month * Month * DuelsPerDay) |
                               std::views::take(Month * DuelsPerDay)),
                       {50, 60});
        table.Note("score at the end", Record<AllTeamsData>().GetSelectedTeam().GetScore());
    }
    table.Print();
}
BENCHMARK(PlayFourteenWeeks)->Iterations(Careers)->Unit(benchmark::kSecond);

}  // namespace
}  // namespace Orvane
