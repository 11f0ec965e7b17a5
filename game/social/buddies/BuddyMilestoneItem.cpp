/*
 * Draws one gift on the buddies' gauge and lets a tap claim it. SetData turns the points and two
 * flags into label, button and states. The tap goes on to ClaimNextReward, which picks the gift
 * itself, so the item passes on no place of its own.
 */
#include "game/social/buddies/BuddyMilestoneItem.h"

#include "engine/assets/Localisation.h"
#include "engine/scene/Register.h"
#include "game/records/BuddiesData.h"
#include "game/records/GameState.h"
#include "game/social/buddies/ClaimNextReward.h"

namespace Orvane {

REGISTER_COMPONENT(BuddyMilestoneItem);

void BuddyMilestoneItem::OnCreated() {
    _claimButton->Clicked.Add(*this, &BuddyMilestoneItem::ClaimReward);
}

void BuddyMilestoneItem::SetPosition(float normalizedRatio) {
    auto& rect = Engine::RectTransform::Of(GetObject());
    // Mirrored where text reads from the right: 0.25 then lands at 0.75.
    const float place =
        Engine::Localisation::ReadsFromTheRight() ? 1 - normalizedRatio : normalizedRatio;
    rect.SetAnchors({place, 0.5f}, {place, 0.5f});
    rect.SetPivot({0.5f, 0.5f});
    rect.SetAnchoredPosition({0, 0});
}

void BuddyMilestoneItem::SetData(std::uint32_t pointsRequired, bool isReached, bool isClaimed) {
    _label->Text = std::to_string(pointsRequired);
    _label->Font = isReached ? _boldFont : _regularFont;
    const bool isClaimable = isReached && !isClaimed;
    _claimButton->SetInteractable(isClaimable);
    // Off only once reached and claimed, so a claimable gift has this state and the claimable one
    // on together.
    _defaultState->SetActive(!isReached || !isClaimed);
    _claimableState->SetActive(isClaimable);
    if (_claimedState) _claimedState->SetActive(isReached && isClaimed);
}

void BuddyMilestoneItem::ClaimReward() {
    ClaimNextReward(Record<BuddiesData>());
}

}  // namespace Orvane
