#pragma once

#include <memory>

#include "engine/ui/Label.h"
#include "game/competition/SerieData.h"

namespace Orvane {

/// What a duel of a series is about: trophies won or lost, and points for the race pass.
class SerieTrophyDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"VictoryRPRewardText", "DefeatRPRewardText"};

    /// Follows the player's boosts from here on.
    void LoadTrophy(std::shared_ptr<SerieData> serie);
    void LoadRacePTS(std::uint32_t points);
    void ShowOnlyOneState(bool isVictory);

private:
    void Refresh();

    Engine::Ref<Engine::Object> _victoryBox;
    Engine::Ref<Engine::Label> _victoryTrophyRewardText;
    Engine::Ref<Engine::Label> _victoryRPRewardText;
    Engine::Ref<Engine::Object> _defeatBox;
    Engine::Ref<Engine::Label> _defeatTrophyPenaltyText;
    Engine::Ref<Engine::Label> _defeatRPRewardText;

    std::shared_ptr<SerieData> _serieData;

    BOOST_DESCRIBE_CLASS(SerieTrophyDisplayer, (Component), (), (),
                         (_victoryBox, _victoryTrophyRewardText, _victoryRPRewardText, _defeatBox,
                          _defeatTrophyPenaltyText, _defeatRPRewardText))
};

}  // namespace Orvane
