#pragma once

#include <memory>

#include "engine/ui/Label.h"
#include "game/tables/competition/SerieData.h"

namespace Orvane {

/// What a duel of a series is about: the trophies that it wins or loses.
class SerieTrophyDisplayer : public Engine::Component {
public:
    /// Follows the player's boosts from here on.
    void LoadTrophy(std::shared_ptr<SerieData> serie);

private:
    void Refresh();

    Engine::Ref<Engine::Label> _victoryTrophyRewardText;
    Engine::Ref<Engine::Label> _defeatTrophyPenaltyText;

    std::shared_ptr<SerieData> _serieData;

    BOOST_DESCRIBE_CLASS(SerieTrophyDisplayer, (Component), (), (),
                         (_victoryTrophyRewardText, _defeatTrophyPenaltyText))
};

}  // namespace Orvane
