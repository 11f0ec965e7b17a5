/*
 * Writes the trophies won in one series against its maximum, and sets a slider to the same ratio.
 * Initialize picks the series and calls Follow, which leads to UpdateDisplays.
 */
#include "game/cards/display/GameStateSerieDisplayer.h"

#include "engine/scene/Register.h"
#include "game/core/text/Icon.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane::GameStateSystem {

REGISTER_COMPONENT(GameStateSerieDisplayer);

void GameStateSerieDisplayer::Initialize(std::uint16_t serieID) {
    _serieID = serieID;
    Follow();
}

void GameStateSerieDisplayer::UpdateDisplays() {
    // Following can begin on enabling, before Initialize has run, as the record doesn't depend on
    // the series.
    if (!_serieID) return;
    const std::int32_t trophies = Record<SeriesPlayerData>().GetSerieTrophiesCount(*_serieID);
    const std::uint32_t most = SerieDatabase::GetInstance()->GetDataByID(*_serieID)->MaxTrophy;
    Write(fmt::format("{}{}/{}", UI::TextIcons::Icon::Trophy, trophies, most));
    // With 30 of 120 trophies the slider stands at 0.25. A maximum of 0 leaves it alone, which
    // avoids dividing by zero.
    if (_slider && most > 0)
        _slider->SetValue(static_cast<float>(trophies) / static_cast<float>(most));
}

}  // namespace Orvane::GameStateSystem
