#include "game/race/parties/DefaultPartyService.h"

#include "game/core/service/ServiceLocator.h"
#include "game/race/state/RaceStateController.h"

namespace Orvane::Parties {

void DefaultPartyService::Host(Engine::Share<Party> party) {
    Dispose();
    _current = std::move(party);
    _current->Initialize();
}

void DefaultPartyService::Dispose() {
    if (const Engine::Share<Party> party = std::exchange(_current, nullptr)) party->Dispose();
}

// The game starts anew, but the scenes of its race live a moment longer.
Engine::Task<> DefaultPartyService::OnUnregistered() {
    if (auto* const course = Race::RaceStateController::Instance()) course->Cancel();
    Dispose();
    co_return;
}

Engine::Share<Party> CurrentParty() {
    const auto service = Service::ServiceLocator::Current().Get<IPartyService>();
    return service ? service->Current() : nullptr;
}

}  // namespace Orvane::Parties
