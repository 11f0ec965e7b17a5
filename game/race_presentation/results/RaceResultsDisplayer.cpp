/*
 * Builds the list of results anew from the current party's scored race. Each team gets a copy of
 * the line that fits its kind, which loads its contents while it fades in. The task returned joins
 * the loads and doesn't wait for the fades.
 */
#include "game/race_presentation/results/RaceResultsDisplayer.h"

#include "engine/animation/Tweens.h"
#include "engine/base/Join.h"
#include "engine/scene/Register.h"
#include "engine/ui/CanvasGroup.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/Party.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceResultsDisplayer);

using Parties::ParticipantType;

namespace {

// The teams come up one after the other, the winners last.
constexpr float FirstSeconds = 0.3f;
constexpr float LineSeconds = 0.07f;

}  // namespace

Engine::Task<> RaceResultsDisplayer::ShowResults() {
    _resultsContainer->DestroyChildren();
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!party || !party->IsScored()) throw Engine::InvalidOperation("no race has been scored");
    const std::vector<TeamResult>& results = party->RaceResults->TeamResults();
    std::vector<Engine::Task<>> loads;
    // All fades start together and differ in length. With three teams they last 0.3 + 3 * 0.07 =
    // 0.51 s, then 0.44 and 0.37, so the first line is the last to be fully seen.
    float seconds = FirstSeconds + LineSeconds * static_cast<float>(results.size());
    for (const TeamResult& result : results) {
        auto& line = LineOf(result)->Copy<TeamRaceResultsDisplayer>(*_resultsContainer);
        loads.push_back(line.Load(result));
        line.GetObject().GetOrAdd<Engine::CanvasGroup>().Opacity = 0;
        Engine::Tweens::FadeTo(line.GetObject(), 1, seconds, {.Ease = Engine::Ease::InCubic});
        seconds -= LineSeconds;
    }
    return Engine::AllOf(std::move(loads));
}

const Engine::Share<Engine::Template>& RaceResultsDisplayer::LineOf(
    const TeamResult& result) const {
    const ParticipantType type = result.Participant->Type;
    if (type == ParticipantType::PLAYER) return _playerLine;
    // Whoever is neither player nor rival gets the opponents' line.
    return type == ParticipantType::RIVAL ? _rivalLine : _opponentLine;
}

}  // namespace Orvane::Race
