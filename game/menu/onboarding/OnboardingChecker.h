#pragma once

#include "engine/assets/Event.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/LocalizedText.h"
#include "game/records/onboarding/OnboardingStepAsset.h"

namespace Orvane {

/// What the engineer says in one step of the tutorial. The player can go on once it is all written.
class OnboardingChecker final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"OnboardingStepData", "OnboardingActionText",
                                                    "Mentor"};

    void OnCreated() override;
    void OnDestroyed() override;
    void CompleteStep();
    /// The step goes on without it.
    void Hide();

    Engine::Event<> OnStepStarted;
    Engine::Event<> OnStepCompleted;

private:
    void Show();
    void ToggleCanvas(bool isShown);
    void ShowPassAction();
    void HidePassAction();
    void RunTime();

    Engine::Ref<OnboardingStepAsset> _onboardingStepData;
    Engine::Ref<Engine::CanvasGroup> _canvasGroup;
    std::vector<Engine::Ref<Engine::Object>> _canvasPassGO;  // by which the player goes on
    Engine::Ref<Engine::LocalizedText> _onboardingText;
    Engine::Ref<Engine::LocalizedText> _onboardingActionText;
    Engine::Ref<Engine::Object> _mentor;
    bool _isMainTextTypewritten = true;
    bool _hasStoppedTime = false;

    BOOST_DESCRIBE_CLASS(OnboardingChecker, (Component),
                         (CompleteStep, Hide, OnStepStarted, OnStepCompleted), (),
                         (_onboardingStepData, _canvasGroup, _canvasPassGO, _onboardingText,
                          _onboardingActionText, _mentor, _isMainTextTypewritten))
};

}  // namespace Orvane
