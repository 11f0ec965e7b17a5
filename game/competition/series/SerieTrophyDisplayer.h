#pragma once

#include <memory>

#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/tables/competition/SerieData.h"

namespace Orvane {

/// What a duel of a series is about: the trophies that it wins or loses. Once it is over, what it
/// has brought.
class SerieTrophyDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"VictoryBox", "DefeatBox", "RacePTSText",
                                                    "Caption"};

    /// Follows the player's boosts from here on.
    void LoadTrophy(std::shared_ptr<SerieData> serie);
    /// As they were booked, where a boost has ended or the series is full.
    void LoadBookedTrophy(const SerieData& serie, std::int32_t trophies);
    /// For the race pass, as they were booked.
    void LoadRacePTS(std::uint32_t points);
    void ShowOnlyOneState(bool isVictory);

private:
    void Refresh();
    /// Says why a duel may bring fewer trophies than the one before.
    std::string_view CaptionKey(std::int32_t won) const;
    static bool IsFull(const SerieData& serie);

    Engine::Ref<Engine::Object> _victoryBox;
    Engine::Ref<Engine::Object> _defeatBox;
    Engine::Ref<Engine::Label> _racePTSText;
    Engine::Ref<Engine::Label> _victoryTrophyRewardText;
    Engine::Ref<Engine::Label> _defeatTrophyPenaltyText;

    Engine::Ref<Engine::LocalizedText> _caption;

    std::shared_ptr<SerieData> _serieData;

    BOOST_DESCRIBE_CLASS(SerieTrophyDisplayer, (Component), (), (),
                         (_victoryBox, _defeatBox, _racePTSText, _victoryTrophyRewardText,
                          _defeatTrophyPenaltyText, _caption))
};

}  // namespace Orvane
