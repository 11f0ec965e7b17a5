/*
 * Fills a row with a challenge's text, reward and progress, and passes a tap on to the claim.
 * Initialize sets the fixed parts once and must come first, as the refresh and the tap read the
 * stored challenge. RefreshDisplay takes the rest from the record each time.
 */
#include "game/economy/challenges/ChallengeDisplayer.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "game/core/text/Icon.h"
#include "game/economy/challenges/ClaimChallenge.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/GameState.h"

namespace Orvane::Challenges {

REGISTER_COMPONENT(ChallengeDisplayer);

void ChallengeDisplayer::Initialize(std::shared_ptr<const ChallengeData> challenge) {
    _challenge = std::move(challenge);
    _season->SetActive(_challenge->Type == ChallengeType::Season);
    _challengeText->SetKey(_challenge->LocalizationKey);
    _rewardValueText->SetText(
        fmt::format("{} {}", UI::TextIcons::Icon::Season, _challenge->ChallengeCoinsAmount));
    RefreshDisplay();
}

void ChallengeDisplayer::RefreshDisplay() {
    const auto& [id, type] = std::tie(_challenge->ID, _challenge->Type);
    const std::uint64_t goal = _challenge->Amount;
    const auto& record = Record<ChallengesGameStateData>();
    const std::uint64_t progress = record.GetChallengeProgress(id, type);
    const bool isClaimed = record.IsChallengeClaimed(id, type);
    const bool isClaimable = record.IsChallengeClaimable(id, type, goal);
    // A claimed challenge shows a full bar whatever progress the record still holds for it.
    const bool isDone = isClaimed || progress >= goal;
    // Progress beyond the goal stays at 1, and a goal of 0 counts as done, so the division never
    // meets it. With 3 of 4 the bar stands at 0.75.
    _progress->SetValue(isDone ? 1 : static_cast<float>(progress) / static_cast<float>(goal));
    _progressText->GetObject().SetActive(!isClaimed);
    _progressText->SetText(fmt::format("{} / {}", progress, goal));
    _claimButton->SetInteractable(isClaimable);
    _claimable->SetActive(isClaimable);
    _claimed->SetActive(isClaimed);
}

void ChallengeDisplayer::ClaimChallenge() {
    // The qualifier picks the free function; the plain name would find this method. The row is not
    // refreshed here but when the record reports its change to ChallengeCategory.
    Challenges::ClaimChallenge(_challenge);
}

}  // namespace Orvane::Challenges
