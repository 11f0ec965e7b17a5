/*
 * Fills the two cards of a duel from the current party and lets the player ask for a comparison of
 * both teams. DisplayMatchup settles whether the compare button is seen, DisplayTeamCompare reads
 * the party afresh when the comparison is asked for, and EndCompare takes the button away. Without
 * a party the first two do nothing.
 */
#include "game/competition/matchmaking/MatchupDisplayer.h"

#include "engine/scene/Register.h"
#include "game/competition/matchmaking/AsyncMatchmaker.h"
#include "game/core/events/EventBus.h"
#include "game/race/parties/IPartyService.h"
#include "game/records/competition/OnPlayerComparisonRequested.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane::Matchmaking {

REGISTER_COMPONENT(MatchupDisplayer);

namespace {

/// Only who has saved his team can be compared, and somebody has to hear the request.
bool CanCompareWith(const Parties::Participant& rival) {
    // Listeners are counted at the moment of the call. One that registers after DisplayMatchup
    // brings no button until that runs again.
    return rival.ID != MadeUpID && !OnboardingUtils::IsInTutorial() &&
           EventBus<OnPlayerComparisonRequested>::CountListeners() > 0;
}

}  // namespace

void MatchupDisplayer::DisplayMatchup() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!party) return;
    PlayerDisplayer->Load(party->Player());
    const std::shared_ptr<Parties::Participant>& rival = party->Rival();
    // Without a rival his whole card is switched off. Load follows only for a rival who is there,
    // because it dereferences him.
    if (RivalDisplayer) RivalDisplayer->GetObject().SetActive(rival != nullptr);
    if (rival && RivalDisplayer) RivalDisplayer->Load(rival);
    if (_compareButton) _compareButton->SetActive(rival && CanCompareWith(*rival));
}

void MatchupDisplayer::DisplayTeamCompare() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (party && party->Rival())
        EventBus<OnPlayerComparisonRequested>::Raise({.PlayerID = party->Rival()->ID,
                                                      .LeagueID = {},
                                                      .Player = party->Player(),
                                                      .Rival = party->Rival()});
}

void MatchupDisplayer::EndCompare() {
    if (_compareButton) _compareButton->SetActive(false);
}

}  // namespace Orvane::Matchmaking
