#pragma once

#include "game/core/service/IService.h"
#include "game/race/parties/Party.h"

namespace Orvane::Parties {

/// Knows the party that is being played.
class IPartyService : public Service::IService {
public:
    /// None outside of one.
    virtual Engine::Share<Party> Current() const = 0;
    /// From now on this is the one. The one before it ends.
    virtual void Host(Engine::Share<Party> party) = 0;
    /// Does nothing outside of a party.
    virtual void Dispose() = 0;
};

/// The party of the registered service; none without a service.
Engine::Share<Party> CurrentParty();
/// None when it is of another kind.
template <class T>
Engine::Share<T> CurrentParty() {
    return Engine::Share<T>(dynamic_cast<T*>(CurrentParty().Get()));
}

}  // namespace Orvane::Parties
