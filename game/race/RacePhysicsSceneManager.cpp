#include "game/race/RacePhysicsSceneManager.h"

#include "engine/base/Error.h"
#include "engine/base/Preferences.h"
#include "engine/scene/Register.h"
#include "game/core/online/ConnectivityRetryRequestEvent.h"
#include "game/core/service/Reboot.h"
#include "game/race/RaceManager.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/SerieParty.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RacePhysicsSceneManager);

Engine::Task<> RacePhysicsSceneManager::OnLoadingComplete() {
    SequenceOfParty().Load();
    // A later step that can't go on ends the race in the same way.
    RaceStateController::Instance()->OnFailed.Add(
        *this, [this] { OnSetupFailed().Forget("a race that can't be ridden"); });
    co_await RaceManager::Instance()->Setup();
}

RaceSequenceBase& RacePhysicsSceneManager::SequenceOfParty() const {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!party) throw Engine::InvalidOperation("There is no party to race in.");
    const bool isPresented = Engine::Preferences::Shared().Integer(PRESENTED_QUALIFYING) == 1;
    const Engine::Ref<RaceSequenceBase>& sequence =
        OnboardingUtils::IsInTutorial() ? _onboardingRaceSequence
        : party->IsSerieParty()         ? _raceSequence
        : party->IsTimedQualifying()
            ? (isPresented ? _presentedQualificationSequence : _qualificationRaceSequence)
            : _grandPrixRaceSequence;
    if (!sequence) throw Engine::InvalidOperation("The race's scene lacks a sequence.");
    return *sequence;
}

// Nobody is to lose trophies, or to wait for ever, because a scene or a bike can't be loaded.
Engine::Task<> RacePhysicsSceneManager::OnSetupFailed() {
    if (const auto duel = Parties::CurrentParty<Parties::SerieParty>()) duel->CallOff();
    co_await RetryRequest::AskAfterBootFailure();
    if (IsAlive()) co_await Service::Reboot(Service::PendingSaves::Flush);
}

}  // namespace Orvane::Race
