#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "game/records/onboarding/OnboardingStepAsset.h"

namespace Orvane {

/// The player says who he is. He can go on once he has a name.
class WelcomeForm final : public Engine::Component {
public:
    void OnStarted() override;
    void Confirm();

private:
    void FollowName(std::string typed);

    Engine::Ref<Engine::InputField> _name;
    Engine::Ref<Engine::Button> _goButton;
    Engine::Ref<OnboardingStepAsset> _step;

    BOOST_DESCRIBE_CLASS(WelcomeForm, (Component), (Confirm), (), (_name, _goButton, _step))
};

}  // namespace Orvane
