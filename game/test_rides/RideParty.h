#pragma once

#include "game/race/parties/SerieParty.h"

namespace Orvane::Race {

/// A duel against the teams of the catalogue: on any circuit, with any number of bikes and laps.
/// Their cards have the levels that are usual in the series, and the rival's riders are as good as
/// the player's.
class RideParty final : public Parties::SerieParty {
public:
    struct Setup {
        std::shared_ptr<SerieData> Serie;
        std::shared_ptr<TrackData> Track;
        int Bikes = 22;
        std::shared_ptr<Parties::Participant> Player;  // none: a team of the catalogue
        int Laps = 0;                                  // 0: as many as the circuit has in a duel
        float Strength = 1;                            // of the player's team against the rival's
    };
    explicit RideParty(Setup setup);

    int GetLapCount() const override { return _laps > 0 ? _laps : SerieParty::GetLapCount(); }

private:
    int _laps;
};

}  // namespace Orvane::Race
