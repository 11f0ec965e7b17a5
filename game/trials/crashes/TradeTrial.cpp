// For tools/crash_trial.py, which ends the process at any moment: one step buys, claims, watches
// and spins for ever, the other looks at the next start whether the player has what one of these
// exchanges left him with.

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Owner.h"
#include "engine/base/Random.h"
#include "engine/base/Waits.h"
#include "engine/scene/Script.h"
#include "game/core/service/ServiceLocator.h"
#include "game/economy/ads/BookAdvertisement.h"
#include "game/economy/challenges/ClaimChallenge.h"
#include "game/economy/race_pass/ClaimRacePass.h"
#include "game/economy/rewards/ClaimDailyRewards.h"
#include "game/economy/shop/Purchase.h"
#include "game/economy/wheel/BookSpin.h"
#include "game/economy/wheel/WheelSpinConfigManager.h"
#include "game/records/CurrencyData.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/economy/ChallengeDatabases.h"
#include "game/records/economy/ReportAction.h"
#include "game/rewards/shop/ShopDatabases.h"
#include "game/trials/Belongings.h"

namespace Orvane::Trials {
namespace {

using namespace Engine;
using GameStateSystem::GameState;

constexpr std::string_view Saved = "saved";

std::filesystem::path ReportFile() {
    return DataFolder::Path() / "trades.txt";
}

/// Notes what each booking leaves the player with, before it can be stored: also those that the
/// menu makes by itself, as with a prize that was left on the wheel.
class Report : Owner {
public:
    /// A kill finds all of these or none.
    explicit Report(const std::vector<std::string>& first) {
        std::string text;
        for (const std::string& belongings : first)
            text += belongings + '\n';
        Files::Write(ReportFile(), text);
        Log::Written().Add(*this, [](const LogLine& line) {
            if (line.Text.starts_with("[BOOKING] "))
                Files::Append(ReportFile(), Belongings() + '\n');
        });
    }
};

template <class T>
const T& AnyOf(const std::vector<T>& all) {
    return all[static_cast<std::size_t>(Random::Shared().Integer(0, static_cast<int>(all.size())))];
}

void BuyAnything() {
    using enum Shop::Utils::ShopType;
    static const std::vector<Shop::Utils::ShopType> shelves = {Daily,        Drinks, SoftCurrency,
                                                               HardCurrency, Season, Bikes};
    const auto shelf = AnyOf(shelves);
    const auto offers = Shop::GetShopDatabase(shelf)->Offers();
    if (!offers.empty()) Shop::Purchase(AnyOf(offers), shelf);
}

void TakeAnything() {
    const auto kind = static_cast<AdStreakReward>(Random::Shared().Integer(0, 3));
    const auto rewards = AdRewards(kind);
    if (!rewards.empty()) BookAdvertisement(kind, AnyOf(rewards));
    ++Edit<DailyData>()->RaceWins;
    ClaimDailyRewards(static_cast<std::uint32_t>(Random::Shared().Integer(0, 4)));
}

/// He lets go, or collects what he has won.
void SpinOrCollect() {
    if (WheelSpin::CollectSpin(false)) return;
    WheelSpin::WheelSpinConfigManager wheel(6);
    const bool isFree = wheel.LoadConfig().Free;
    WheelSpin::BookSpin(isFree, wheel.GetSpinResult().Entry.Reward);
}

/// The season goes on for him all the time, so that there is always something to claim.
void ClaimAnything() {
    using namespace Challenges;
    const auto challenges = ChallengeSeasonDatabase::GetInstance()->Items();
    if (!challenges.empty()) {
        const auto& challenge = AnyOf(challenges);
        ReportAction(challenge->Action, challenge->Target.Objective, challenge->Amount,
                     challenge->Target.Conditions);
        ClaimChallenge(challenge);
    }
    SeasonRacePassPlayerData::AddRacePoints(40);
    const SeasonRacePassPlayerData& pass = Record<SeasonRacePassPlayerData>();
    const int level = Random::Shared().Integer(0, static_cast<int>(pass.GetLevel()));
    RacePass::ClaimReward(pass, static_cast<std::uint16_t>(level),
                          Random::Shared().Integer(0, 2) == 0);
    RacePass::ClaimTokens(pass);
}

void BecomeRich() {
    Edit<CurrencyData> balances;
    balances->Soft = balances->Hard = balances->Season = balances->PremiumWheelSpin = 1'000'000'000;
}

Task<> TradeForEver(Script::Words) {
    const auto service =
        Service::ServiceLocator::Current().Need<GameStateSystem::IGameStateService>();
    const std::string poor = Belongings();
    BecomeRich();
    const Report report({poor, Belongings()});
    co_await service->GlobalSave();
    for (int number = 0;; ++number) {
        if (number % 4 == 0) {
            TakeAnything();
        } else if (number % 4 == 1) {
            SpinOrCollect();
        } else if (number % 4 == 2) {
            ClaimAnything();
        } else {
            BuyAnything();
        }
        if (number % 3 != 0) {
            co_await NextFrame();
            continue;
        }
        co_await service->GlobalSave();
        Files::Append(ReportFile(), fmt::format("{}\n", Saved));
    }
}

Task<> CheckTrades(Script::Words) {
    if (!Files::Exists(ReportFile())) co_return;  // it was too early for the first one
    const std::string report = Files::Read(ReportFile());
    const std::string present = Belongings() + '\n';
    const std::size_t found = report.rfind(present);
    if (found == std::string::npos)
        throw Error(
            fmt::format("no exchange has left the player with\n{}These were the last:\n{}", present,
                        report.substr(report.size() - std::min<std::size_t>(report.size(), 1500))));
    const std::size_t lastSave = report.rfind(fmt::format("{}\n", Saved));
    if (lastSave != std::string::npos && found + present.size() < lastSave)
        throw Error("the player has lost what was reported as saved");
}

[[maybe_unused]] const bool areTradesAdded =
    Script::AddStep("trade-for-ever", "trade-for-ever", &TradeForEver) &&
    Script::AddStep(
        "check-trades",
        "check-trades (after trade-for-ever: each exchange is there whole or not at all)",
        &CheckTrades);

}  // namespace
}  // namespace Orvane::Trials
