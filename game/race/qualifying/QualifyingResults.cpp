/*
 * Collects riders' qualifying results and ranks them by total time. Positions are numbered only in
 * SortByTime, so a result added later needs another sort.
 */
#include "game/race/qualifying/QualifyingResults.h"

#include <algorithm>

namespace Orvane::Race {

void QualifyingResults::AddPilotResult(Engine::Share<QualifyingPilotResult> result) {
    // Dropping null here lets the lookup and the sort dereference each entry unchecked.
    if (result) _results.push_back(std::move(result));
}

Engine::Share<QualifyingPilotResult> QualifyingResults::GetPilotResult(
    const Orvane::Pilot& pilot) const {
    const auto found =
        std::ranges::find(_results, &pilot, [](const auto& result) { return result->Pilot.Get(); });
    return found == _results.end() ? nullptr : *found;
}

void QualifyingResults::SortByTime() {
    // Times of 61.2, 60.8 and 61.2 get the positions 2, 1 and 3.
    std::ranges::stable_sort(_results, {}, [](const auto& result) { return result->TotalTime; });
    int position = 0;
    for (const Engine::Share<QualifyingPilotResult>& result : _results)
        result->Position = ++position;
}

}  // namespace Orvane::Race
