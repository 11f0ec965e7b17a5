/*
 * Keeps the tutorial's progress as step keys in the local settings and answers from them whether
 * the tutorial still runs. Initialize subscribes to the steps, so that a step's Complete leads
 * through OnComplete to CompleteStep, which stores the key and may report it. CompleteFirstRace
 * and CompleteSteps go through the step and so obey its conditions, while CompleteAll and the
 * resets edit the record directly.
 */
#include "game/records/onboarding/OnboardingUtils.h"

#include <algorithm>

#include "game/core/online/IAnalyticsService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/Edit.h"
#include "game/records/ISaveLoadService.h"
#include "game/records/onboarding/OnboardingKeys.h"

namespace Orvane::OnboardingUtils {

using namespace OnboardingKeys;
using Service::ServiceLocator;

namespace {

struct Report {
    std::string_view Step;
    std::string_view Event;
};
// Steps without an entry, such as FIRST_RACE_PLAYED, are stored but send no event from here.
constexpr Report Reports[] = {
    {WELCOME, "OnboardingWelcome"},
    {FIRST_RACE_GRID, "OnboardingGrid"},
    {FIRST_RACE_LAST_PUSH, "OnboardingLap2"},
    {FIRST_RACE_LEADERBOARD, "OnboardingRaceResult"},
    {ONBOARDING_COMPLETED, "OnboardingSaved"},
    {COLLECTION_RIDER_UPGRADE, "OnboardingCardLevelUp"},
};

// The steps outlive a restart of the game; their subscriptions end with this.
struct Store : Engine::Owner {
    Steps Lookup;
};
std::unique_ptr<Store>& TheStore() {
    // Never destroyed, so it can still be asked while the program exits. It starts with an empty
    // store, which lets Database answer before Initialize.
    static auto& store = *new std::unique_ptr<Store>(std::make_unique<Store>());
    return store;
}

// The save service keeps the one record. While the game restarts there is no such service, but
// screens still ask: then the last record answers.
Engine::Share<const LocalSave::LocalData> Settings() {
    static auto& last = *new Engine::Share<const LocalSave::LocalData>();
    const ServiceLocator& services = ServiceLocator::Current();
    if (!last || services.Has<LocalSave::ISaveLoadService>())
        last = services.Need<LocalSave::ISaveLoadService>()->Load();
    return last;
}

}  // namespace

void Initialize(OnboardingDatabase& database) {
    // Replacing the store drops the old subscriptions first; otherwise a restart would store and
    // report each step twice.
    TheStore() = std::make_unique<Store>();
    for (const Engine::Ref<OnboardingStepAsset>& step : database.Items) {
        TheStore()->Lookup.push_back(step);
        step->OnComplete.Add(*TheStore(), [step] { CompleteStep(*step); });
    }
    CheckOnboardingState();
}

const Steps& Database() {
    return TheStore()->Lookup;
}

bool IsInTutorial() {
    return !Settings()->HasOnboardingStep(ONBOARDING_COMPLETED);
}

bool UsingOffline() {
    return IsInTutorial();
}

bool HasCompletedFirstRace() {
    return Settings()->HasOnboardingStep(FIRST_RACE_PLAYED);
}

// Does nothing when the database has no such step, or when the step's own conditions aren't met.
void CompleteFirstRace() {
    for (const Engine::Ref<OnboardingStepAsset>& step : Database())
        if (step->StepKey() == FIRST_RACE_PLAYED) return step->Complete();
}

bool IsStepCompleted(const OnboardingStepAsset& step) {
    return Settings()->HasOnboardingStep(step.StepKey());
}

void CompleteStep(const OnboardingStepAsset& step) {
    // Stored before the report, so progress is kept even when no analytics service is there.
    Edit(*Settings())->AddOnboardingStep(step.StepKey());
    const auto report = std::ranges::find(Reports, step.StepKey(), &Report::Step);
    if (report == std::end(Reports)) return;
    if (const auto analytics = ServiceLocator::Current().Get<IAnalyticsService>())
        analytics->LogEvent(std::string(report->Event));
}

void CompleteAll() {
    std::vector<std::string> keys;
    for (const Engine::Ref<OnboardingStepAsset>& step : Database())
        keys.push_back(step->StepKey());
    // The keys go in with one edit; no signals are raised and no conditions are checked.
    Edit(*Settings())->AddOnboardingSteps(keys);
}

// Order counts: each step is stored as it completes, so one that requires another must come after
// it in the list, or it is ignored.
void CompleteSteps(const Steps& steps) {
    for (const Engine::Ref<OnboardingStepAsset>& step : steps)
        step->Complete();
}

void ResetStep(const OnboardingStepAsset& step) {
    Edit(*Settings())->RemoveOnboardingStep(step.StepKey());
}

void ResetSteps(const Steps& steps) {
    for (const Engine::Ref<OnboardingStepAsset>& step : steps)
        ResetStep(*step);
}

void ResetAll() {
    Edit(*Settings())->ClearOnboardingSteps();
}

void CheckOnboardingState() {
    // With WELCOME stored but not FIRST_RACE_PLAYED, all steps are cleared; once the first race is
    // stored, the others stay.
    if (UsingOffline() && !HasCompletedFirstRace()) ResetAll();
}

}  // namespace Orvane::OnboardingUtils
