#include "game/race/RacePhysicsSceneManager.h"

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/base/Preferences.h"
#include "engine/scene/Register.h"
#include "game/core/online/ConnectivityRetryRequestEvent.h"
#include "game/core/service/Reboot.h"
#include "game/race/RaceManager.h"
#include "game/race/parties/IPartyService.h"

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
    const bool isPresented = party->IsTimedQualifying() &&
                             Engine::Preferences::Shared().Integer(PRESENTED_QUALIFYING) == 1;
    const std::string_view name = isPresented ? "PresentedQualifying" : party->Kind().Course;
    const Engine::Object* const course = GetObject().Find(name);
    auto* const sequence = course ? course->Get<RaceSequenceBase>() : nullptr;
    if (!sequence) throw Engine::Error(fmt::format("The race's scene lacks the course {}.", name));
    return *sequence;
}

// Nobody is to lose trophies, or to wait for ever, because a scene or a bike can't be loaded.
Engine::Task<> RacePhysicsSceneManager::OnSetupFailed() {
    if (const auto party = Parties::CurrentParty()) party->CallOff();
    co_await RetryRequest::AskAfterBootFailure();
    if (IsAlive()) co_await Service::Reboot(Service::PendingSaves::Flush);
}

}  // namespace Orvane::Race
