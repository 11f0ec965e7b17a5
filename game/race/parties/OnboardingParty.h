#pragma once

#include "game/race/parties/SerieParty.h"

/// The first race of the tutorial, whose riders and grid are given.
namespace Orvane::Parties::OnboardingParty {

/// Still without participants.
Engine::Share<SerieParty> Create();
std::vector<std::shared_ptr<Participant>> CreateOnboardingParticipants();
/// Between the begin and the end of its qualifying: each rider's time is his place.
void CheatQualifyingResults(const SerieParty& party);

}  // namespace Orvane::Parties::OnboardingParty
