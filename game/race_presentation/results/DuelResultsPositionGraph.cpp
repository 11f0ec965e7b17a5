#include "game/race_presentation/results/DuelResultsPositionGraph.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "engine/ui/Label.h"
#include "game/race/RaceManager.h"

namespace Orvane::Race::DuelResults {

REGISTER_COMPONENT(DuelResultsPositionGraph);

void DuelResultsPositionGraph::Load(const DuelPilots& pilots, int lowestPosition) {
    _pointsParent->DestroyChildren();
    // The player's riders lie over the rival's.
    for (std::size_t index = pilots.size(); index-- > 0;) {
        const Vehicle::BikeControllerComponent* const bike = pilots[index]->BikeController();
        if (!bike) continue;
        const Vehicle::RacingVehicle& vehicle = bike->RacingVehicle();
        std::vector<int> positions;
        if (const auto& qualifying = vehicle.QualifyingPilotResult())
            positions.push_back(qualifying->Position);
        positions.insert(positions.end(), vehicle.PositionPerLap().begin(),
                         vehicle.PositionPerLap().end());
        DrawRider(index, positions, lowestPosition);
    }
}

void DuelResultsPositionGraph::DrawRider(std::size_t index, const std::vector<int>& positions,
                                         int lowestPosition) {
    const int laps = std::max(RaceManager::TotalLaps, 1);
    const Engine::Vector2 size = _graphArea->Size();
    std::vector<Engine::Vector2>& points = _lines[index]->Points;
    points.clear();
    for (int lap = 0; lap <= std::min<int>(laps, static_cast<int>(positions.size()) - 1); ++lap) {
        const float x = static_cast<float>(lap) / static_cast<float>(laps);
        const float y =
            static_cast<float>(positions[lap]) / static_cast<float>(std::max(lowestPosition, 1));
        points.push_back({(x - 0.5f) * size.X, (0.5f - y) * size.Y});
        Engine::Object& point =
            (IsPlayers(index) ? _playerPoint : _rivalPoint)->Copy(*_pointsParent);
        point.Find("Number")->Get<Engine::Label>()->SetText(std::to_string(positions[lap]));
        Engine::RectTransform::Of(point).SetAnchoredPosition(points.back());
    }
}

}  // namespace Orvane::Race::DuelResults
