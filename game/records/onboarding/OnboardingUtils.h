#pragma once

#include "game/records/onboarding/OnboardingStepAsset.h"

/// Which steps of the tutorial this device has completed, and what follows from that.
namespace Orvane::OnboardingUtils {

using Steps = std::vector<Engine::Ref<OnboardingStepAsset>>;

/// At each start of the game: stores the steps as they are completed. A tutorial whose first race
/// was never finished begins anew.
void Initialize(OnboardingDatabase& database);
const Steps& Database();

/// He has yet to complete it. There are no prices then, and nothing counts.
bool IsInTutorial();
/// The game does without the cloud, as it does for the whole tutorial. A network that is lost later
/// changes nothing here.
bool UsingOffline();
bool HasCompletedFirstRace();
/// Its result is booked: from here on the tutorial goes on where it was left.
void CompleteFirstRace();

bool IsStepCompleted(const OnboardingStepAsset& step);
/// Stores the step and reports it. Steps themselves call this.
void CompleteStep(const OnboardingStepAsset& step);
/// Stores all steps without a report.
void CompleteAll();
void CompleteSteps(const Steps& steps);
void ResetStep(const OnboardingStepAsset& step);
void ResetSteps(const Steps& steps);
void ResetAll();
void CheckOnboardingState();

}  // namespace Orvane::OnboardingUtils
