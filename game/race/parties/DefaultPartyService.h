/*
 * Holds the party being played; hosting another disposes of the present one first, and
 * unregistering also cancels a running race.
 */
#pragma once

#include "game/race/parties/IPartyService.h"

namespace Orvane::Parties {

class DefaultPartyService : public IPartyService {
public:
    Engine::Share<Party> Current() const override { return _current; }
    void Host(Engine::Share<Party> party) override;
    void Dispose() override;

    Engine::Task<> OnUnregistered() override;

private:
    Engine::Share<Party> _current;
};

}  // namespace Orvane::Parties
