#pragma once

#include "game/race/parties/GrandPrixParty.h"

namespace Orvane::Parties {

/// The main race, which is longer than any other on its circuit.
class GrandPrixRaceParty : public GrandPrixParty {
public:
    static constexpr int MainRaceLapCount = 8;

    explicit GrandPrixRaceParty(std::shared_ptr<GrandPrixData> grandPrix)
        : GrandPrixParty(std::move(grandPrix), GrandPrixSession::MAIN_RACE) {}

    int GetLapCount() const override { return MainRaceLapCount; }
    const RaceKind& Kind() const override { return RaceKinds::GrandPrixRace; }
};

}  // namespace Orvane::Parties
