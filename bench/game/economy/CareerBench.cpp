#include <benchmark/benchmark.h>

#include <algorithm>
#include <cmath>

#include "engine/base/Random.h"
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
#include "game/race/stats/StatsConfig.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/boosters/BoosterDatabase.h"
#include "game/records/cards/AllTeamsData.h"
#include "game/records/cards/IBoosterDeliveryService.h"
#include "game/records/cards/LineUpPlan.h"
#include "game/records/drops/DropRateDataBase.h"
#include "game/records/economy/ShopDatabases.h"
#include "game/records/social/BuddiesData.h"
#include "game/social/buddies/ClaimNextReward.h"
#include "game/tables/competition/SerieDatabase.h"
#include "game/tables/economy/ChallengeDatabases.h"
#include "support/OnlineGame.h"
#include "support/Writable.h"

// How fast a player gets on who rides eight duels a day, takes every reward and spends all on his
// line-up. He meets the rivals whom the matchmaking finds for him; how often he beats them follows
// from both teams' scores, as in the races of the step "live". The tables are balanced when, for
// nearly every seed,
//
//   - he wins 55 to 70 % of his first ten duels, and 50 to 60 % in each week;
//   - series 2 opens on day 2 or 3, series 6 in the third week, series 12 in weeks 11 to 14;
//   - less than one duel in a hundred finds him without its entry fee;
//   - from the second week on, each rarity stands in his line-up on at least two days in three;
//   - when a series opens, from the second one on, his team's score is within 5 % of the least that
//     is recommended there.

namespace Orvane {
namespace {

using GameStateSystem::GameState;
using Parties::Participant;
using Parties::ParticipantType;
using Parties::SerieParty;
using Shop::Utils::ShopType;

constexpr int Days = 98;
constexpr int DuelsPerDay = 8;
constexpr int FirstDuels = 10;
constexpr std::uint32_t FeesKept = 3;  // the duels that he could lose in a row and still ride on
constexpr double SecondsBetweenDuels = 900;
constexpr double Day = 24 * 3600;
constexpr int SlotsOfWheel = 6;

/// The made-up player. All that he does is booked by the game's own rules.
class Career {
public:
    explicit Career(int seed) : _dice(seed) {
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
        TakeRewards();
        Spend();
        Engine::Time::Skip(Day - DuelsPerDay * SecondsBetweenDuels);
        OnlineGame::Finish(Record<CurrentSeasonData>().ResetDataIfNeeded());
        Record<DailyData>().ResetDataIfNeeded();
    }

    std::vector<bool> Wins;  // of all duels, in their order
    int DuelsWithoutFee = 0;

    /// In percent of so many duels from that one on.
    double WinRate(std::size_t first, std::size_t count) const {
        const auto from = Wins.begin() + static_cast<std::ptrdiff_t>(first);
        const auto wins = std::count(from, from + static_cast<std::ptrdiff_t>(count), true);
        return 100.0 * static_cast<double>(wins) / static_cast<double>(count);
    }
    std::uint16_t Serie() const { return _state.SeriesPlayerData->GetMostAdvancedSerieID(); }
    /// In percent of the least that is recommended for his series.
    double Score() const {
        const auto serie = _state.SeriesPlayerData->GetMostAdvancedSerieData();
        return 100.0 * _state.AllTeamsData->GetSelectedTeam().GetScore() /
               serie->RecommendedTeamScoreRange.Min;
    }
    bool IsInLineUp(Rarity rarity) const { return _plan.Has(rarity); }

private:
    /// The logistic curve through what tools/duel_trial.py has shown.
    bool IsBeaten(const Participant& rival, const Participant& player) {
        constexpr double AmongEquals = 0.3;  // he chooses better than they
        constexpr double OfScore = 10;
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
        std::ranges::partition(found,
                               [](const auto& one) { return one->Type == ParticipantType::RIVAL; });
        return found;
    }

    void Ride() {
        const SeriesPlayerData& series = *_state.SeriesPlayerData;
        Change(series, [](auto& record) {
            record.GetSeriePlayerDataBySerieID(record.GetMostAdvancedSeriePlayerData()->ID)
                ->Discovered = true;
        });
        const std::shared_ptr<SerieData> serie = series.GetMostAdvancedSerieData();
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
            const bool isAhead = (team == player) == isWon;
            party->RaceResults->AddTeamResult(
                {.Participant = team,
                 .PilotAResult = {.Position = isAhead ? 3 : 6, .Score = isAhead ? 16 : 10},
                 .PilotBResult = {.Position = isAhead ? 8 : 12, .Score = isAhead ? 8 : 4}});
        }
        OnlineGame::Finish(party->SaveResults());
    }

    void TakeRewards() {
        const GameStateSystem::DailyData& day = *_state.DailyData;
        if (day.RaceWins > 0) ClaimDailyRewards(day.RaceWins - 1);
        const auto gifts = AdRewards(AdStreakReward::MENU);
        for (auto i = static_cast<std::size_t>(AdsWatchedToday(AdStreakReward::MENU));
             i < gifts.size(); ++i)
            BookAdvertisement(AdStreakReward::MENU, gifts[i]);
        SpinWheel();
        while (_state.SeasonData->ShouldOpenEndRaceView())
            Season::ClaimSeasonRewards();
        for (std::uint32_t claimed = ~0u; claimed != _state.Buddies->BuddiesRewardsClaimed;) {
            claimed = _state.Buddies->BuddiesRewardsClaimed;
            ClaimNextReward(*_state.Buddies);
        }
        TakeAll<Challenges::ChallengeDailyDatabase>();
        TakeAll<Challenges::ChallengeSeasonDatabase>();
        const GameStateSystem::SeasonRacePassPlayerData& pass = *_state.SeasonRacePassPlayerData;
        for (std::uint32_t level = 0; level <= pass.GetLevel(); ++level)
            for (const bool isPremium : {false, true})
                RacePass::ClaimReward(pass, static_cast<std::uint16_t>(level), isPremium);
        RacePass::ClaimTokens(pass);
        OpenPacks();
    }

    template <class TDatabase>
    static void TakeAll() {
        const auto database = TDatabase::GetInstance();
        for (const auto& challenge : database->Items())
            Challenges::ClaimChallenge(challenge);
    }

    /// Each of them may become a better one first.
    void OpenPacks() {
        while (auto pack = _packs->TakeNextBooster()) {
            const auto rates =
                Drop::Rate::DropRateDataBase::GetInstance()->GetDropRateBySerie(pack->SerieID);
            while (pack->TriesLeft-- > 0) {
                Boosters::Quality quality = pack->Quality();
                if (!rates || !rates->TryUpgrade(quality, quality)) continue;
                const auto better = Boosters::BoosterDatabase::GetInstance()->CreateBoosterFromID(
                    pack->UpgradeVersionID(), pack->SerieID);
                better->WaitingNumber = pack->WaitingNumber;
                better->TriesLeft = std::min(better->TriesLeft, pack->TriesLeft);
                pack = better;
            }
            pack->GrantRewards();
        }
    }

    void SpinWheel() {
        WheelSpin::WheelSpinConfigManager wheel(SlotsOfWheel);
        const auto spin = [&](bool isPaid) {
            wheel.GetOrLoadConfig(isPaid, Serie(), _state.Stats->WheelSpinned);
            wheel.GetSpinResult().Entry.Reward->Grant();
            ++Writable(*_state.Stats).WheelSpinned;
        };
        if (!_state.DailyData->FreeWheelSpinRewardClaimed) {
            spin(false);
            _state.DailyData->SetFreeWheelSpinRewardClaimed(true);
        }
        while (_state.CurrencyData->TrySpend(CurrencyType::PREMIUM_WHEEL_SPIN, 1))
            spin(true);
    }

    void Spend() {
        for (const ShopType shelf : {ShopType::Daily, ShopType::Season})
            for (const auto& offer : Shop::GetShopDatabase(shelf)->Offers())
                if (offer->Reward->DataType() != DataType::DRINK) Shop::Purchase(offer, shelf);
        OpenPacks();
        while (Upgrade()) {
        }
    }

    void PickLineUp() {
        Teams::AllTeamsData& teams = Writable(*_state.AllTeamsData);
        _plan = LineUpPlan::Make();
        teams.AssignNewPilot(*_plan.Riders.at(0), Teams::TeamSlot::PILOT_A);
        teams.AssignNewPilot(*_plan.Riders.at(1), Teams::TeamSlot::PILOT_B);
        for (const auto& part : _plan.Parts)
            teams.AssignNewPart(*part);
    }

    /// What brings the most for its price, as long as he can still ride.
    bool Upgrade() {
        GameStateSystem::InventoryData& cards = Writable(*_state.Inventory->Data);
        PickLineUp();
        const std::uint32_t fees =
            FeesKept * _state.SeriesPlayerData->GetMostAdvancedSerieData()->EntryCost;
        const UpgradePlan* const plan = _plan.FindAffordable(fees);
        if (!plan) return !_plan.Upgrades.empty() && BuyCoins();
        while (cards.TryGetData(*plan->Card)->Level < plan->Level)
            if (!cards.UpgradeItem(*plan->Card)) return false;
        Writable(*_state.AllTeamsData).UpdateData(plan->Card->ID, plan->Card->Type());
        return true;
    }

    static bool BuyCoins() {
        const auto offers = Shop::GetShopDatabase(ShopType::SoftCurrency)->Offers();
        return std::ranges::any_of(offers, [](const auto& offer) {
            return Shop::Purchase(offer, ShopType::SoftCurrency);
        });
    }

    const GameState& _state = GameState::Current();
    const Engine::Share<Boosters::IBoosterDeliveryService> _packs =
        Service::ServiceLocator::Current().Need<Boosters::IBoosterDeliveryService>();
    LineUpPlan _plan;
    Engine::Random _dice;
};

void PlayFourteenWeeks(benchmark::State& state) {
    constexpr std::pair<const char*, Rarity> Rarities[] = {{"common", Rarity::COMMON},
                                                           {"rare", Rarity::RARE},
                                                           {"epic", Rarity::EPIC},
                                                           {"legendary", Rarity::LEGENDARY}};
    constexpr int FirstWeek = 7;
    const OnlineGame game;
    for (auto _ : state) {
        Career player(static_cast<int>(state.range(0)));
        for (int day = 1; day <= Days; ++day) {
            const std::uint16_t before = player.Serie();
            player.LiveDay();
            for (int serie = before + 1; serie <= player.Serie(); ++serie) {
                state.counters[fmt::format("series {:02} on day", serie)] = day;
                state.counters[fmt::format("series {:02} with % of its score", serie)] =
                    player.Score();
            }
            if (day <= FirstWeek) continue;
            for (const auto& [name, rarity] : Rarities)
                state.counters[fmt::format("% of days with {}", name)] +=
                    player.IsInLineUp(rarity) ? 100.0 / (Days - FirstWeek) : 0;
        }
        state.counters["% without fee"] =
            100.0 * player.DuelsWithoutFee / double(player.Wins.size());
        state.counters["% of the first ten won"] = player.WinRate(0, FirstDuels);
        constexpr std::size_t DuelsAWeek = 7 * DuelsPerDay;
        for (std::size_t week = 0; week < player.Wins.size() / DuelsAWeek; ++week)
            state.counters[fmt::format("% won in week {:02}", week + 1)] =
                player.WinRate(week * DuelsAWeek, DuelsAWeek);
        state.counters["score"] = Record<AllTeamsData>().GetSelectedTeam().GetScore();
    }
}
// By the seed of all that is drawn.
BENCHMARK(PlayFourteenWeeks)->DenseRange(1, 12)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
}  // namespace Orvane
