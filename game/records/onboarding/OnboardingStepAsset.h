#pragma once

#include <boost/describe/enum.hpp>
#include <vector>

#include "engine/assets/DataAsset.h"
#include "engine/assets/DataReference.h"
#include "engine/base/Signal.h"
#include "game/core/data/LocalDatabase.h"
#include "game/core/timer/CountdownTimer.h"

namespace Orvane {

enum class OnboardingType {
    GENERAL,
    OFFLINE_RACE,
    ONLINE_RACE,
    BIKE_SELECTION,
    COLLECTION,
    SERIES,
};
BOOST_DESCRIBE_ENUM(OnboardingType, GENERAL, OFFLINE_RACE, ONLINE_RACE, BIKE_SELECTION, COLLECTION,
                    SERIES)

/// A step of the tutorial. Its file's name is its key; once completed, it stays so on this device.
class OnboardingStepAsset : public Engine::DataAsset {
public:
    std::uint16_t ID = 0;
    Orvane::OnboardingType OnboardingType = Orvane::OnboardingType::GENERAL;
    std::string ActionLocalizationKey = "Onboarding.TapToContinue";
    bool BlockScreen = true;      // touches behind the step's overlay
    bool FreezeGameTime = false;  // while it is shown
    bool UseMentor = false;
    float Delay = 0;              // seconds between the request and the start
    float AutocompleteDelay = 0;  // seconds from the start to the end; 0: somebody completes it
    std::vector<Engine::Ref<OnboardingStepAsset>> RequiredSteps;
    std::int32_t SprintsDuelPlayed = 0;  // at least so many, before it can start

    Engine::Signal<> OnStart;
    Engine::Signal<> OnComplete;
    Engine::Signal<> AfterComplete;  // all have heard of it: now the next step may start

    std::string StepKey() const;
    std::string LocalizationKey() const;
    bool AllConditionsMet() const;

    /// Starts after its delay. Ignored when it can't start now or is about to.
    void RequestStart();
    void ConfirmStart();
    /// Ignored when it can't be completed now.
    void Complete();
    void TogglePause(bool isPaused);

private:
    bool CanGoOn() const;
    void RunDelay(float seconds, void (OnboardingStepAsset::*next)());

    Engine::Share<Timer::Timer> _delay;  // of the start or of the completion

    BOOST_DESCRIBE_CLASS(OnboardingStepAsset, (DataAsset),
                         (ID, OnboardingType, ActionLocalizationKey, BlockScreen, FreezeGameTime,
                          UseMentor, Delay, AutocompleteDelay, RequiredSteps, SprintsDuelPlayed),
                         (), ())
};

/// Every step of the tutorial.
class OnboardingDatabase : public LocalDatabase<Engine::Ref<OnboardingStepAsset>> {
    BOOST_DESCRIBE_CLASS(OnboardingDatabase, (LocalDatabase<Engine::Ref<OnboardingStepAsset>>), (),
                         (), ())
};

}  // namespace Orvane
