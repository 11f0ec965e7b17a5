/*
 * Sets the button and every mark from one state, so that nothing of the former state is left over;
 * Locked turns them all off.
 */
#include "game/economy/rewards/ClaimableRewardDisplayer.h"

#include "engine/scene/Register.h"

namespace Orvane::RewardSystem::UI {

REGISTER_COMPONENT(ClaimableRewardDisplayer);

void ClaimableRewardDisplayer::SetState(ClaimState state) {
    ClaimButton->SetInteractable(state == ClaimState::Claimable);
    // The marks may be missing from a layout, the button may not.
    if (NextGO) NextGO->SetActive(state == ClaimState::Next);
    if (ClaimableGO) ClaimableGO->SetActive(state == ClaimState::Claimable);
    if (CollectGO) CollectGO->SetActive(state == ClaimState::Claimable);
    if (ClaimedGO) ClaimedGO->SetActive(state == ClaimState::Claimed);
}

}  // namespace Orvane::RewardSystem::UI
