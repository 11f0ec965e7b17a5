/*
 * Shows the text of one step while it runs. Show opens the canvas, stops time if the step asks for
 * it and sets the text; the objects for going on appear at once or, with a typewriter, when typing
 * is completed. Hide reverses all this and may also come from outside, before the step ends.
 * _hasStoppedTime remembers whether this object has to start time again.
 */
#include "game/menu/onboarding/OnboardingChecker.h"

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/menu/onboarding/OnboardingHighlightEvents.h"
#include "game/ui/text/Typewriter.h"

namespace Orvane {

REGISTER_COMPONENT(OnboardingChecker);

void OnboardingChecker::OnCreated() {
    if (!_onboardingStepData) return;
    Hide();
    _onboardingStepData->OnStart.Add(*this, [this] {
        OnStepStarted.Raise();
        Show();
    });
    _onboardingStepData->OnComplete.Add(*this, [this] {
        Hide();
        OnStepCompleted.Raise();
    });
}

void OnboardingChecker::OnDestroyed() {
    // Destroyed in the middle of a step, it would otherwise leave the time scale at 0.
    RunTime();
}

void OnboardingChecker::CompleteStep() {
    _onboardingStepData->Complete();
}

void OnboardingChecker::Show() {
    ToggleCanvas(true);
    if (_mentor) _mentor->SetActive(_onboardingStepData->UseMentor);
    if (_onboardingStepData->FreezeGameTime) {
        Engine::Time::SetScale(0);
        _hasStoppedTime = true;
    }
    if (_onboardingActionText)
        _onboardingActionText->SetKey(_onboardingStepData->ActionLocalizationKey);
    if (_isMainTextTypewritten) {
        auto& typewriter = _onboardingText->GetObject().GetOrAdd<Typewriter>();
        // Removed before it is added, so that showing the text again doesn't subscribe twice.
        typewriter.OnTypingCompleted.Remove(*this, &OnboardingChecker::ShowPassAction);
        typewriter.OnTypingCompleted.Add(*this, &OnboardingChecker::ShowPassAction);
    }
    // Set after the subscription, so that the end of typing can't be missed.
    _onboardingText->SetKey(_onboardingStepData->LocalizationKey());
    if (!_isMainTextTypewritten) ShowPassAction();
}

void OnboardingChecker::Hide() {
    ToggleCanvas(false);
    RunTime();
    HidePassAction();
}

// Others stop it too, and start it again by themselves.
void OnboardingChecker::RunTime() {
    if (std::exchange(_hasStoppedTime, false)) Engine::Time::SetScale(1);
}

void OnboardingChecker::ToggleCanvas(bool isShown) {
    // A shown canvas blocks touches only if the step wants the screen blocked; a hidden one never
    // does.
    _canvasGroup->BlocksTouches = isShown && _onboardingStepData->BlockScreen;
    _canvasGroup->IsInteractable = isShown;
    _canvasGroup->Opacity = isShown ? 1 : 0;
}

void OnboardingChecker::ShowPassAction() {
    // Serves for one text only; the next Show subscribes again.
    if (auto* typewriter = _onboardingText->GetObject().Get<Typewriter>())
        typewriter->OnTypingCompleted.Remove(*this, &OnboardingChecker::ShowPassAction);
    for (const Engine::Ref<Engine::Object>& object : _canvasPassGO)
        object->SetActive(true);
    EventBus<OnboardingHighlightToggleEvent>::Raise({.Toggle = true});
}

void OnboardingChecker::HidePassAction() {
    for (const Engine::Ref<Engine::Object>& object : _canvasPassGO)
        object->SetActive(false);
    EventBus<OnboardingHighlightToggleEvent>::Raise({.Toggle = false});
}

}  // namespace Orvane
