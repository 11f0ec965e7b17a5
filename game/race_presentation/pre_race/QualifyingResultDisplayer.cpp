/*
 * Prepares the four hidden lines of the board and uncovers each when its rider is reported.
 * ShowResults has to run first: it sorts the results, collects those of the four riders and copies
 * a template for each. HandlePilotFinished then finds the rider among these lines. If the party,
 * its results or a single rider's result is missing, _lines stays empty and later reports have no
 * effect.
 */
#include "game/race_presentation/pre_race/QualifyingResultDisplayer.h"

#include <fmt/format.h>

#include <algorithm>
#include <limits>

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/SerieParty.h"

namespace Orvane::Race {

REGISTER_COMPONENT(QualifyingResultDisplayer);

void QualifyingResultDisplayer::ShowResults() {
    _lines.clear();
    _resultsContainer->DestroyChildren();
    const auto party = Parties::CurrentParty<Parties::SerieParty>();
    if (!party || !party->QualifyingResults) return Engine::Log::Error("No party found");
    party->QualifyingResults->SortByTime();
    const Parties::ParticipantPilot riders[] = {
        party->GetPlayerParticipantPilot(Teams::TeamSlot::PILOT_A),
        party->GetPlayerParticipantPilot(Teams::TeamSlot::PILOT_B),
        party->GetRivalParticipantPilot(Teams::TeamSlot::PILOT_A),
        party->GetRivalParticipantPilot(Teams::TeamSlot::PILOT_B)};
    for (std::size_t rider = 0; rider < std::size(riders); ++rider) {
        const auto result = riders[rider].Rider
                                ? party->QualifyingResults->GetPilotResult(*riders[rider].Rider)
                                : nullptr;
        if (!result) {
            // All four or none: the copies are made only after this loop, so a gap leaves no
            // half-filled board behind.
            _lines.clear();
            return Engine::Log::Error(
                fmt::format("[Qualifying] Missing pilot result at index {}", rider));
        }
        _lines.push_back({.Result = result});
    }
    // Sorted before the copies are made, so they are created by position. HandlePilotFinished also
    // relies on the first line being the best.
    std::ranges::sort(_lines, {}, [](const Line& line) { return line.Result->Position; });
    for (Line& line : _lines) {
        const bool isPlayers = line.Result->ParticipantType == Parties::ParticipantType::PLAYER;
        line.Displayer = &(isPlayers ? _playerPilotResultDisplayer : _rivalPilotResultDisplayer)
                              ->Copy<QualifPilotResultDisplayer>(*_resultsContainer);
        line.Displayer->GetObject().SetActive(false);
    }
}

void QualifyingResultDisplayer::HandlePilotFinished(const Pilot& pilot) {
    const auto line = std::ranges::find_if(
        _lines, [&](const Line& any) { return any.Result->Pilot.Get() == &pilot; });
    // Riders are matched by address, so an equal copy of a Pilot is not found. The exchange marks
    // the line in the same step, and a repeated report ends here.
    if (line == _lines.end() || std::exchange(line->IsShown, true)) return;
    // Without a time nobody can be compared with the best.
    const float best = _lines.front().Result->TotalTime;
    // Stays empty for the first line, which then shows its own time. With a best of 82.0 the
    // others get 82.0 and show their gap; if the best is 0 or the largest float, they show their
    // own times too.
    std::optional<double> reference;
    if (line != _lines.begin() && best > 0 && best < std::numeric_limits<float>::max())
        reference = best;
    Engine::Log::Info(fmt::format("[Qualifying] Finished pilot={} pos={} time={} ref={}",
                                  pilot.Data->LastName, line->Result->Position,
                                  line->Result->TotalTime,
                                  reference ? std::to_string(*reference) : "none"));
    line->Displayer->GetObject().SetActive(true);
    // Not awaited: the line is already visible while the rider's display may still be loading.
    line->Displayer->Load(line->Result, reference).Forget("a line of the qualifying's board");
}

}  // namespace Orvane::Race
