#pragma once

#include "game/race/parties/SerieParty.h"

namespace Orvane::Parties {

/// The first race of the tutorial, whose riders, laps and grid are given.
class OnboardingParty final : public SerieParty {
public:
    /// Still without participants.
    OnboardingParty();
    static std::vector<std::shared_ptr<Participant>> CreateOnboardingParticipants();
    /// Between the begin and the end of its qualifying: each rider's time is his place.
    void CheatQualifyingResults() const;

    int GetLapCount() const override;
    const RaceKind& Kind() const override { return RaceKinds::Tutorial; }
    bool RidersMayFall() const override { return false; }

protected:
    void Book() override;
};

}  // namespace Orvane::Parties
