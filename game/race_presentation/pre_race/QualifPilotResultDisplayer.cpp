/*
 * Fills one line of the board from a qualifying result. A time of at least the largest float
 * stands for no time and shows DNF and a dash in place of position and time. The texts are set at
 * once; the returned task is the loading of the rider's own display.
 */
#include "game/race_presentation/pre_race/QualifPilotResultDisplayer.h"

#include <algorithm>
#include <limits>

#include "engine/scene/Register.h"
#include "game/core/time/TimeExtensions.h"

namespace Orvane::Race {

REGISTER_COMPONENT(QualifPilotResultDisplayer);

Engine::Task<> QualifPilotResultDisplayer::Load(Engine::Share<QualifyingPilotResult> result,
                                                std::optional<double> firstPositionTime) {
    const Engine::Share<Pilot> pilot = result->Pilot;
    _qualifyingStatsText->SetText(
        std::to_string(pilot->StatsManager.GetStatValue(StatsSystem::StatsType::QUALIFICATION)));
    _great->SetActive(result->Quality == LapQuality::Great);
    _faulty->SetActive(result->Quality == LapQuality::Faulty);
    const double time = result->TotalTime;
    if (result->TotalTime >= std::numeric_limits<float>::max()) {
        _positionText->SetText("DNF");
        _timeText->SetText("-");
    } else {
        _positionText->SetText(std::to_string(result->Position));
        // With a best of 82.0, a time of 83.5 shows a gap of 1.5. A time below the best gives 0,
        // never a negative gap.
        _timeText->SetText(firstPositionTime ? TimeExtensions::ToGapString(static_cast<float>(
                                                   std::max(time - *firstPositionTime, 0.0)))
                                             : TimeExtensions::ToRaceTimeString(
                                                   Engine::TimeSpan::FromSeconds(time)));
    }
    return _pilotDisplayer->LoadWithShortName(pilot);
}

}  // namespace Orvane::Race
