/*
 * Picks the circuit and the weather of the next duel in a series. The circuit follows the index in
 * the player's record, which SeriePlayerData moves on; the weather depends on the series' ID and
 * on what the circuit offers.
 */
#include "game/records/competition/SerieTrack.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"
#include "game/records/SeriesPlayerData.h"
#include "game/tables/circuits/TrackData.h"
#include "game/tables/circuits/Weathers.h"
#include "game/tables/competition/SerieData.h"

namespace Orvane {
namespace {

/// None outside of the game itself, and for a series that his record lacks.
const SeriePlayerData* ProgressIn(std::uint16_t serieID) {
    // The service is asked for first because GameState::Current is of use only where a game state
    // exists.
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    if (!services.Has<GameStateSystem::IGameStateService>()) return nullptr;
    const auto& series = GameStateSystem::GameState::Current().SeriesPlayerData;
    return series ? series->GetSeriePlayerDataBySerieID(serieID) : nullptr;
}

}  // namespace

std::shared_ptr<TrackData> GetTrack(const SerieData& serie) {
    if (serie.Tracks.empty()) return nullptr;
    const SeriePlayerData* progress = ProgressIn(serie.ID);
    if (!progress)
        Engine::Log::Warning(
            fmt::format("SerieData.GetTrack: Could not get current track index for serie ID {0}. "
                        "Must be debugging.",
                        serie.ID));
    // Without progress the first circuit is taken. The remainder keeps a saved index valid after
    // the list has become shorter: 4 among 3 circuits gives 1.
    const auto index = static_cast<std::uint32_t>(progress ? progress->CurrentTrackIndex : 0);
    return serie.Tracks[index % serie.Tracks.size()];
}

WeatherType DrawWeather(const SerieData& serie, const TrackData& track) {
    // A circuit may have no sun, or only rain.
    const WeatherType best = track.GetBestWeather();
    if (serie.ID < 2) return best;
    // Series 2 asks for clear weather only if the circuit's best is dry. If even that is wet, it
    // draws like the later series.
    return serie.ID == 2 && !IsWet(best) ? track.GetClearWeather() : track.GetWeather();
}

}  // namespace Orvane
