#include "game/race_presentation/results/RaceResultsDisplayer.h"

#include "engine/base/Join.h"
#include "engine/scene/Register.h"
#include "game/competition/parties/IPartyService.h"
#include "game/competition/parties/Party.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceResultsDisplayer);

using Parties::ParticipantType;

Engine::Task<> RaceResultsDisplayer::ShowResults() {
    _resultsContainer->DestroyChildren();
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!party || !party->RaceResults) throw Engine::InvalidOperation("no race has been scored");
    std::vector<Engine::Task<>> loads;
    for (const TeamResult& result : party->RaceResults->TeamResults())
        loads.push_back(
            LineOf(result)->Copy<TeamRaceResultsDisplayer>(*_resultsContainer).Load(result));
    return Engine::AllOf(std::move(loads));
}

const Engine::Share<Engine::Template>& RaceResultsDisplayer::LineOf(
    const TeamResult& result) const {
    const ParticipantType type = result.Participant->Type;
    if (type == ParticipantType::PLAYER) return _playerLine;
    return type == ParticipantType::RIVAL ? _rivalLine : _opponentLine;
}

}  // namespace Orvane::Race
