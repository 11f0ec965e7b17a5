/*
 * Sets up the sprint session of a Grand Prix over the circuit's own lap count.
 */
#pragma once

#include "game/race/parties/GrandPrixParty.h"

namespace Orvane::Parties {

class GrandPrixSprintParty : public GrandPrixParty {
public:
    explicit GrandPrixSprintParty(std::shared_ptr<GrandPrixData> grandPrix)
        : GrandPrixParty(std::move(grandPrix), GrandPrixSession::SPRINT) {}

    // The same kind as the main race, so its lasting tires apply here too.
    const RaceKind& Kind() const override { return RaceKinds::GrandPrixRace; }
};

}  // namespace Orvane::Parties
