#include "game/race/parties/DefaultPartyService.h"

#include "game/core/service/ServiceLocator.h"

namespace Orvane::Parties {

void DefaultPartyService::Host(Engine::Share<Party> party) {
    Dispose();
    _current = std::move(party);
    _current->Initialize();
}

void DefaultPartyService::Dispose() {
    if (const Engine::Share<Party> party = std::exchange(_current, nullptr)) party->Dispose();
}

Engine::Task<> DefaultPartyService::OnUnregistered() {
    Dispose();
    co_return;
}

Engine::Share<Party> CurrentParty() {
    const auto service = Service::ServiceLocator::Current().Get<IPartyService>();
    return service ? service->Current() : nullptr;
}

}  // namespace Orvane::Parties
