#pragma once

#include "game/race/parties/GrandPrixParty.h"

namespace Orvane::Parties {

class GrandPrixSprintParty : public GrandPrixParty {
public:
    explicit GrandPrixSprintParty(std::shared_ptr<GrandPrixData> grandPrix)
        : GrandPrixParty(std::move(grandPrix), GrandPrixSession::SPRINT) {}

    bool IsGrandPrixRace() const override { return true; }
};

}  // namespace Orvane::Parties
