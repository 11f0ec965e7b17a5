#pragma once

#include "game/competition/parties/SerieParty.h"

namespace Orvane::Race {

/// A duel against the teams of the catalogue: on any circuit, with any number of bikes and laps.
class RideParty final : public Parties::SerieParty {
public:
    struct Setup {
        std::shared_ptr<SerieData> Serie;
        std::shared_ptr<TrackData> Track;
        int Bikes = 22;
        std::shared_ptr<Parties::Participant> Player;  // none: a team of the catalogue
        int Laps = 0;                                  // 0: as many as the circuit has in a duel
    };
    explicit RideParty(Setup setup);

    int GetLapCount() const override { return _laps > 0 ? _laps : SerieParty::GetLapCount(); }

private:
    int _laps;
};

}  // namespace Orvane::Race
