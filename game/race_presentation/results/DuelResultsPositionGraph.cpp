/*
 * Turns the riders' positions into one line each, with a numbered point per column. Load goes
 * through the columns from the qualifying to the last lap: it gathers who has a position there,
 * scales it to the area's height, spreads points that would overlap, and has AddPoint extend the
 * line and place the marker. As spreading moves the points, the number on a marker tells the
 * position, not its exact height.
 */
#include "game/race_presentation/results/DuelResultsPositionGraph.h"

#include <algorithm>
#include <numeric>

#include "engine/assets/Localisation.h"
#include "engine/scene/Register.h"
#include "engine/ui/Label.h"
#include "game/race/RaceManager.h"

namespace Orvane::Race::DuelResults {

REGISTER_COMPONENT(DuelResultsPositionGraph);

void DuelResultsPositionGraph::Load(const DuelPilots& pilots, int lowestPosition) {
    _pointsParent->DestroyChildren();
    std::vector<std::vector<int>> positions;
    for (const Engine::Share<Pilot>& pilot : pilots)
        positions.push_back(PositionsOf(*pilot));
    const float onwards = Engine::Localisation::ReadsFromTheRight() ? -1 : 1;
    // At least 1, because the way along the graph is divided by it.
    const int laps = std::max(RaceManager::Instance()->Session().TotalLaps, 1);
    for (const Engine::Ref<Engine::Polyline>& line : _lines)
        line->Points.clear();
    for (int lap = 0; lap <= laps; ++lap) {
        // The player's riders lie over the rival's.
        std::vector<std::size_t> riders;
        std::vector<float> heights;
        for (std::size_t index = pilots.size(); index-- > 0;) {
            // A rider with a shorter list has no point from here on, so his line ends early;
            // without a bike he has no line at all.
            if (lap >= static_cast<int>(positions[index].size())) continue;
            riders.push_back(index);
            heights.push_back(static_cast<float>(positions[index][lap]) /
                              static_cast<float>(std::max(lowestPosition, 1)));
        }
        const Engine::Vector2 size = _graphArea->Size();
        for (float& height : heights)
            height *= size.Y;
        // Only after scaling, since _pointSize is measured in the units of the area and not in
        // positions.
        SpreadOut(heights, _pointSize);
        const float way = static_cast<float>(lap) / static_cast<float>(laps);
        // Places count from the middle of the area. With 3 laps and a width of 600, lap 1 lies at
        // -100, or at 100 where one reads from the right. With a height of 400 and 8 as lowest
        // position, position 1 has height 50 and so lies at 150, and position 8 at -200.
        const float x = onwards * (way - 0.5f) * size.X;
        for (std::size_t i = 0; i < riders.size(); ++i)
            AddPoint(riders[i], {x, size.Y / 2 - heights[i]}, positions[riders[i]][lap]);
    }
}

// The qualifying comes first, if there is one, then the position after each lap. With a
// qualifying, index 3 is therefore the position after lap 3.
std::vector<int> DuelResultsPositionGraph::PositionsOf(const Pilot& pilot) {
    const Vehicle::BikeControllerComponent* const bike = pilot.BikeController();
    if (!bike) return {};
    const Vehicle::RacingVehicle& vehicle = bike->RacingVehicle();
    std::vector<int> positions;
    if (const auto& qualifying = vehicle.QualifyingPilotResult())
        positions.push_back(qualifying->Position);
    positions.insert(positions.end(), vehicle.PositionPerLap().begin(),
                     vehicle.PositionPerLap().end());
    return positions;
}

void DuelResultsPositionGraph::AddPoint(std::size_t rider, Engine::Vector2 place, int position) {
    _lines[rider]->Points.push_back(place);
    Engine::Object& point = (IsPlayers(rider) ? _playerPoint : _rivalPoint)->Copy(*_pointsParent);
    // Both point templates need a child of this name with a label on it.
    point.Find("Number")->Get<Engine::Label>()->SetText(std::to_string(position));
    Engine::RectTransform::Of(point).SetAnchoredPosition(place);
}

// Works on sorted indices, so each value is written back to its own place. With 10, 20 and 100 and
// a least distance of 46, the first two merge around 15 and become -8 and 38, while 100 stays.
void SpreadOut(std::vector<float>& values, float least) {
    std::vector<std::size_t> order(values.size());
    std::iota(order.begin(), order.end(), 0);
    std::ranges::stable_sort(order, {}, [&](std::size_t i) { return values[i]; });
    // Those that touch form a group, which stays around its middle.
    struct Group {
        std::size_t Count;
        float Middle;
    };
    std::vector<Group> groups;
    for (const std::size_t index : order) {
        groups.push_back({1, values[index]});
        while (groups.size() > 1) {
            const Group last = groups.back();
            Group& before = groups[groups.size() - 2];
            // Half of both groups' members times the distance puts the last of one and the first
            // of the next exactly that far apart. For groups of 2 and 1 at 46 it is 69, so middles
            // at 15 and 100 don't touch.
            const float needed = static_cast<float>(last.Count + before.Count) / 2 * least;
            if (last.Middle - before.Middle >= needed) break;
            const auto count = static_cast<float>(last.Count + before.Count);
            // The mean is weighted by members, so the group stays around the average of its
            // original values. The merged middle may now touch the group before it, which is why
            // the loop goes on.
            before.Middle = (before.Middle * static_cast<float>(before.Count) +
                             last.Middle * static_cast<float>(last.Count)) /
                            count;
            before.Count += last.Count;
            groups.pop_back();
        }
    }
    // Groups and sorted indices run in the same direction, so one iterator serves all groups.
    auto index = order.begin();
    for (const Group& group : groups)
        for (std::size_t i = 0; i < group.Count; ++i)
            values[*index++] =
                group.Middle +
                (static_cast<float>(i) - static_cast<float>(group.Count - 1) / 2) * least;
}

}  // namespace Orvane::Race::DuelResults
