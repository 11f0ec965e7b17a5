#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/Polyline.h"
#include "game/race_presentation/results/DuelPilots.h"

namespace Orvane::Race::DuelResults {

/// Moves values apart until each two differ by so much, and no farther than that takes.
void SpreadOut(std::vector<float>& values, float least);

/// Where each rider of a duel stood in the qualifying and after each lap.
class DuelResultsPositionGraph final : public Engine::Component {
public:
    /// `lowestPosition` is drawn at the lower edge.
    void Load(const DuelPilots& pilots, int lowestPosition);

private:
    static std::vector<int> PositionsOf(const Pilot& pilot);
    void AddPoint(std::size_t rider, Engine::Vector2 place, int position);

    Engine::Ref<Engine::RectTransform> _graphArea;
    Engine::Share<Engine::Template> _playerPoint;
    Engine::Share<Engine::Template> _rivalPoint;
    Engine::Ref<Engine::Object> _pointsParent;
    std::vector<Engine::Ref<Engine::Polyline>> _lines;  // in the order of the riders
    float _pointSize = 46;

    BOOST_DESCRIBE_CLASS(DuelResultsPositionGraph, (Component), (), (),
                         (_graphArea, _playerPoint, _rivalPoint, _pointsParent, _lines, _pointSize))
};

}  // namespace Orvane::Race::DuelResults
