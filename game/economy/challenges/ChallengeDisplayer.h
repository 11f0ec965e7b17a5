#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Slider.h"
#include "game/tables/economy/ChallengeData.h"
#include "game/ui/buttons/TouchButton.h"

namespace Orvane::Challenges {

/// What is asked, how far the player is, and what it pays. The whole row is the button.
class ChallengeDisplayer final : public Engine::Component {
public:
    void Initialize(std::shared_ptr<const ChallengeData> challenge);
    void RefreshDisplay();
    void ClaimChallenge();

private:
    Engine::Ref<Engine::LocalizedText> _challengeText;
    Engine::Ref<Engine::Slider> _progress;
    Engine::Ref<Engine::Label> _progressText;
    Engine::Ref<Engine::Label> _rewardValueText;
    Engine::Ref<TouchButton> _claimButton;
    Engine::Ref<Engine::Object> _season;  // only on a challenge of the season
    // Each is there in its own state alone.
    Engine::Ref<Engine::Object> _claimable;
    Engine::Ref<Engine::Object> _claimed;

    std::shared_ptr<const ChallengeData> _challenge;

    BOOST_DESCRIBE_CLASS(ChallengeDisplayer, (Component), (ClaimChallenge), (),
                         (_challengeText, _progress, _progressText, _rewardValueText, _claimButton,
                          _season, _claimable, _claimed))
};

}  // namespace Orvane::Challenges
