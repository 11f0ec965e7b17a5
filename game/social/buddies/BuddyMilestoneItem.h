#pragma once

#include "engine/ui/Label.h"
#include "game/ui/buttons/TouchButton.h"

namespace Orvane {

/// A gift on the buddies' gauge.
class BuddyMilestoneItem final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"ClaimedState"};

    void OnCreated() override;
    /// From 0, the start of the gauge, to 1.
    void SetPosition(float normalizedRatio);
    void SetData(std::uint32_t pointsRequired, bool isReached, bool isClaimed);
    void ClaimReward();

private:
    Engine::Ref<Engine::Label> _label;
    Engine::Ref<Engine::Object> _defaultState;    // until it is claimed
    Engine::Ref<Engine::Object> _claimableState;  // what makes it shine
    Engine::Ref<Engine::Object> _claimedState;
    Engine::Ref<TouchButton> _claimButton;
    std::string _regularFont;
    std::string _boldFont;

    BOOST_DESCRIBE_CLASS(BuddyMilestoneItem, (Component), (ClaimReward), (),
                         (_label, _defaultState, _claimableState, _claimedState, _claimButton,
                          _regularFont, _boldFont))
};

}  // namespace Orvane
