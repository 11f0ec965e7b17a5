#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/Polyline.h"
#include "game/race_presentation/results/DuelPilots.h"

namespace Orvane::Race::DuelResults {

/// Where each rider of a duel stood in the qualifying and after each lap.
class DuelResultsPositionGraph final : public Engine::Component {
public:
    /// `lowestPosition` is drawn at the lower edge.
    void Load(const DuelPilots& pilots, int lowestPosition);

private:
    void DrawRider(std::size_t index, const std::vector<int>& positions, int lowestPosition);

    Engine::Ref<Engine::RectTransform> _graphArea;
    Engine::Share<Engine::Template> _playerPoint;
    Engine::Share<Engine::Template> _rivalPoint;
    Engine::Ref<Engine::Object> _pointsParent;
    std::vector<Engine::Ref<Engine::Polyline>> _lines;  // in the order of the riders

    BOOST_DESCRIBE_CLASS(DuelResultsPositionGraph, (Component), (), (),
                         (_graphArea, _playerPoint, _rivalPoint, _pointsParent, _lines))
};

}  // namespace Orvane::Race::DuelResults
