/*
 * Collects each rider's best lap from his bike, sorts the four, and rebuilds the list with one row
 * per rider. The rows write their own texts; what is settled here is which template a row is
 * copied from and which time it is measured against. The returned task covers the loading of all
 * rows.
 */
#include "game/race_presentation/results/DuelResultsBestLapTimeDisplayer.h"

#include <algorithm>

#include "engine/base/Join.h"
#include "engine/scene/Register.h"
#include "game/bike/vehicle/BikeControllerComponent.h"

namespace Orvane::Race::DuelResults {

REGISTER_COMPONENT(DuelResultsBestLapTimeDisplayer);

Engine::Task<> DuelResultsBestLapTimeDisplayer::ShowResults(const DuelPilots& pilots) {
    struct BestLap {
        Engine::Share<Orvane::Pilot> Pilot;
        bool IsPlayers;
        int Lap = -1;  // from 0
        std::optional<float> Time;
    };
    std::vector<BestLap> laps;
    for (std::size_t i = 0; i < pilots.size(); ++i) {
        laps.push_back({.Pilot = pilots[i], .IsPlayers = IsPlayers(i)});
        const Vehicle::BikeControllerComponent* const bike = pilots[i]->BikeController();
        // Without a bike, or with a best time of 0 or less, the rider keeps Lap -1 and no Time.
        if (!bike || bike->RacingVehicle().BestLapTime() <= 0) continue;
        laps.back().Lap = bike->RacingVehicle().BestLapTimeIndex();
        laps.back().Time = bike->RacingVehicle().BestLapTime();
    }
    // A missing time sorts as the largest float. The sort is stable, so at equal times the
    // player's riders stay ahead of the rival's.
    std::ranges::stable_sort(laps, {}, [](const BestLap& lap) {
        return lap.Time.value_or(std::numeric_limits<float>::max());
    });

    _resultsContainer->DestroyChildren();
    std::vector<Engine::Task<>> rows;
    for (const BestLap& lap : laps) {
        const auto& row = lap.IsPlayers ? _playerPilotResultDisplayer : _rivalPilotResultDisplayer;
        // The first row gets no reference and shows its own time. For 62.5, none, 61.0 and 63.0
        // the rows are 61.0, gaps of 1.5 and 2.0, and last the rider without a lap.
        const bool isFirst = &lap == &laps.front();
        rows.push_back(
            row->Copy<DuelResultsPilotBestLapTimeDisplayer>(*_resultsContainer)
                .Load(lap.Pilot, lap.Lap, lap.Time, isFirst ? std::nullopt : laps.front().Time));
    }
    return Engine::AllOf(std::move(rows));
}

}  // namespace Orvane::Race::DuelResults
