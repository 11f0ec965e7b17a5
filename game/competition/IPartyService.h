#pragma once

#include "game/competition/Party.h"
#include "game/core/service/IService.h"

namespace Orvane::Parties {

/// Knows the party that is being played.
class IPartyService : public Service::IService {
public:
    /// None outside of one.
    virtual Engine::Share<Party> Current() const = 0;
};

}  // namespace Orvane::Parties
