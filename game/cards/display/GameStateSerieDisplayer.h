/*
 * Follows the player's series record and shows the trophy count of the one series given to
 * Initialize. Until then the record is followed but nothing is drawn.
 */
#pragma once

#include "engine/ui/Slider.h"
#include "game/cards/display/GameStateDisplayer.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"

namespace Orvane::GameStateSystem {

/// How many of a series' trophies the player has.
class GameStateSerieDisplayer : public GameStateValueDisplayer {
public:
    static constexpr std::string_view Optional[] = {"Slider"};

    /// Shows nothing before.
    void Initialize(std::uint16_t serieID);

protected:
    const IGameStateData* LinkedData() const override { return &Record<SeriesPlayerData>(); }
    void UpdateDisplays() override;

private:
    Engine::Ref<Engine::Slider> _slider;
    // Optional rather than 0 for none, so that 0 stays usable as an ID.
    std::optional<std::uint16_t> _serieID;

    BOOST_DESCRIBE_CLASS(GameStateSerieDisplayer, (GameStateValueDisplayer), (), (), (_slider))
};

}  // namespace Orvane::GameStateSystem
