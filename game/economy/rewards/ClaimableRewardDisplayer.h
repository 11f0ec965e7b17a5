#pragma once

#include "engine/base/Signal.h"
#include "game/economy/rewards/RewardDisplayer.h"
#include "game/ui/buttons/TouchButton.h"

namespace Orvane::RewardSystem::UI {

enum class ClaimState {
    Locked,
    Next,  // the first of those that are locked
    Claimable,
    Claimed,
};

/// A reward that the player takes by a tap. Its look says whether he can; whether he gets it is
/// decided by the record that its owner keeps.
class ClaimableRewardDisplayer final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"NextGO", "ClaimableGO", "CollectGO",
                                                    "ClaimedGO"};

    Engine::Ref<UI::RewardDisplayer> RewardDisplayer;
    Engine::Ref<TouchButton> ClaimButton;
    // Each is there in its own state alone.
    Engine::Ref<Engine::Object> NextGO;
    Engine::Ref<Engine::Object> ClaimableGO;
    Engine::Ref<Engine::Object> CollectGO;  // also while it can be claimed, with what it says
    Engine::Ref<Engine::Object> ClaimedGO;

    Engine::Signal<> OnRewardClicked;

    void SetState(ClaimState state);
    void OnClaimButtonClicked() { OnRewardClicked.Raise(); }

private:
    BOOST_DESCRIBE_CLASS(ClaimableRewardDisplayer, (Component),
                         (RewardDisplayer, ClaimButton, NextGO, ClaimableGO, CollectGO, ClaimedGO,
                          OnClaimButtonClicked),
                         (), ())
};

}  // namespace Orvane::RewardSystem::UI
