#include "game/economy/challenges/ClaimChallenge.h"

#include <fmt/format.h>

#include "engine/base/Reflection.h"
#include "game/core/online/IAnalyticsService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/economy/Book.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/rewards/StaticCurrencyReward.h"

namespace Orvane::Challenges {

using GameStateSystem::GameState;

namespace {

void Report(const ChallengeData& challenge) {
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    if (!services.Has<IAnalyticsService>()) return;
    const GameState& state = GameState::Current();
    services.Get<IAnalyticsService>()->LogEvent(
        "ChallengeCollect",
        {{"Type", std::string(Engine::EnumName(challenge.Type))},
         {"Series", std::int64_t{state.SeriesPlayerData->GetMostAdvancedSerieID()}},
         {"League", std::int64_t{state.LeagueGameStateData->CurrentPlayerLeagueID}}});
}

}  // namespace

bool ClaimChallenge(std::shared_ptr<const ChallengeData> challenge) {
    DailyData::ResetDataIfNeeded();
    const auto& [id, type] = std::tie(challenge->ID, challenge->Type);
    const GameStateSystem::ChallengesGameStateData& record = Record<ChallengesGameStateData>();
    if (!record.IsChallengeClaimable(id, type, challenge->Amount)) return false;
    const bool isBooked = Economy::Book({
        .Name = fmt::format("{} challenge {}", Engine::EnumName(type), id),
        .Take =
            [&] {
                Edit<ChallengesGameStateData>()->SetChallengeClaimed(id, type);
                return true;
            },
        // It may have counted for others, too.
        .GiveBack =
            [&, progress = record.ChallengesProgress, claimed = record.ChallengesClaimed] {
                Edit<ChallengesGameStateData> challenges;
                challenges->ChallengesProgress = progress;
                challenges->ChallengesClaimed = claimed;
            },
        .Reward = std::make_shared<RewardSystem::StaticCurrencyReward>(
            CurrencyType::SEASON, static_cast<std::uint32_t>(challenge->ChallengeCoinsAmount)),
        .IsShown = false,
    });
    if (isBooked) Report(*challenge);
    return isBooked;
}

}  // namespace Orvane::Challenges
