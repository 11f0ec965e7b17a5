/*
 * Runs a tutorial step from request to completion. RequestStart waits out the delay, ConfirmStart
 * raises OnStart and may arm the autocompletion, and Complete raises OnComplete and then
 * AfterComplete. Each of them first checks that the step is not completed yet and that its
 * conditions hold. Whether it is completed is not kept here but asked of OnboardingUtils, whose
 * Initialize must have subscribed to OnComplete for the step to be stored.
 */
#include "game/records/onboarding/OnboardingStepAsset.h"

#include <fmt/format.h>

#include "engine/assets/RegisterData.h"
#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"
#include "game/core/service/Reboot.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/utils/NameUtility.h"
#include "game/records/IGameStateService.h"
#include "game/records/Keys.h"
#include "game/records/StatsData.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane {

REGISTER_DATA(OnboardingStepAsset);
REGISTER_DATA(OnboardingDatabase);

namespace {

template <class... Args>
void Tell(fmt::format_string<Args...> text, Args&&... args) {
    Engine::Log::Info("<color=#D4BBE8>[ONBOARDING] " +
                      fmt::format(text, std::forward<Args>(args)...) + "</color>");
}

int CountDuels() {
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    // Without a game state no duel counts, so a step that needs duels waits.
    if (!services.Has<GameStateSystem::IGameStateService>()) return 0;
    const auto& stats = services.Get<GameStateSystem::IGameStateService>()->State().Stats;
    return stats ? static_cast<int>(stats->SprintsDuelPlayed) : 0;
}

}  // namespace

std::string OnboardingStepAsset::StepKey() const {
    // The part after the last slash. Without a slash, npos + 1 wraps to 0 and the whole address is
    // the key.
    return Address().substr(Address().rfind('/') + 1);
}

std::string OnboardingStepAsset::LocalizationKey() const {
    return Utils::NameUtility::Beautify(StepKey(), Keys::LOCA_ONBOARDING_KEY);
}

bool OnboardingStepAsset::AllConditionsMet() const {
    for (const Engine::Ref<OnboardingStepAsset>& step : RequiredSteps) {
        // Empty references in the list are passed over and don't block the step.
        if (!step || OnboardingUtils::IsStepCompleted(*step)) continue;
        Tell("Step conditions not met: {} ({} not completed)", StepKey(), step->StepKey());
        return false;
    }
    if (SprintsDuelPlayed > 0 && CountDuels() < SprintsDuelPlayed) {
        Tell("Step conditions not met: {} ({}/{} SprintsDuelPlayed)", StepKey(), CountDuels(),
             SprintsDuelPlayed);
        return false;
    }
    return true;
}

bool OnboardingStepAsset::CanGoOn() const {
    return !OnboardingUtils::IsStepCompleted(*this) && AllConditionsMet();
}

void OnboardingStepAsset::RequestStart() {
    if (!CanGoOn() || (_delay && _delay->IsRunning())) return;
    if (Delay <= 0) return ConfirmStart();
    RunDelay(Delay, &OnboardingStepAsset::ConfirmStart);
    Tell("Step will start after {}s delay: {}", Delay, StepKey());
}

void OnboardingStepAsset::ConfirmStart() {
    // Checked again, since the step may have been completed during the delay. When called by the
    // timer, this relies on the timer no longer running.
    if (!CanGoOn() || (_delay && _delay->IsRunning())) return;
    Tell("Step started successfully: {}", StepKey());
    OnStart.Raise();
    if (AutocompleteDelay > 0) RunDelay(AutocompleteDelay, &OnboardingStepAsset::Complete);
}

void OnboardingStepAsset::Complete() {
    if (!CanGoOn()) return;
    // The subscriber in OnboardingUtils stores the step during this call, so from here on CanGoOn
    // is false and a second Complete does nothing. AfterComplete must stay behind it, or the next
    // step would find this one not completed.
    OnComplete.Raise();
    Engine::Cloud::Backend::Current().Analytics->Record(StepKey());
    // Lets go of an autocompletion still pending when somebody was quicker.
    _delay = nullptr;
    Tell("Step completed successfully: {}", StepKey());
    AfterComplete.Raise();
}

void OnboardingStepAsset::TogglePause(bool isPaused) {
    // Ignored without a timer, or when the timer is already in the wanted state.
    if (!_delay || !(isPaused ? _delay->IsRunning() : _delay->IsPaused())) return;
    isPaused ? _delay->Pause() : _delay->Resume();
    Tell("Step delay toggle: {}", StepKey());
}

void OnboardingStepAsset::RunDelay(float seconds, void (OnboardingStepAsset::*next)()) {
    // One timer serves both waits in turn; arming it replaces the one before.
    _delay = Engine::MakeShare<Timer::CountdownTimer>(Service::ThisGame(), seconds);
    _delay->OnTimerStop.Add(*this, next);
    _delay->Start();
}

}  // namespace Orvane
