#pragma once

#include "game/competition/IPartyService.h"

namespace Orvane::Parties {

/// Nobody can host a party yet, so there is none.
class DefaultPartyService : public IPartyService {
public:
    Engine::Share<Party> Current() const override { return nullptr; }
};

}  // namespace Orvane::Parties
