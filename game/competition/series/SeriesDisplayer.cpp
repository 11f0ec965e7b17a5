/*
 * Builds one tile for each series in the table and returns them once every load has ended, well or
 * badly.
 */
#include "game/competition/series/SeriesDisplayer.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane {

REGISTER_COMPONENT(SeriesDisplayer);

Engine::Task<SeriesDisplayer::Tiles> SeriesDisplayer::LoadSeries() {
    // Removes the tiles of an earlier call, which would otherwise stand beside the new ones.
    _serieTileContainer->DestroyChildren();
    Tiles tiles;
    std::vector<Engine::Task<>> loads;
    for (const std::shared_ptr<SerieData>& serie : SerieDatabase::GetInstance()->Items()) {
        SerieTileDisplayer& tile = _serieTile->Copy<SerieTileDisplayer>(*_serieTileContainer);
        tile.GetObject().SetName(fmt::format("Serie{}", serie->ID));
        tiles.emplace_back(&tile);
        loads.push_back(tile.Load(serie));
    }
    // Each load has its own try: if the third fails, it is logged and the fourth is still awaited.
    // The failed tile stays in the returned list.
    for (const Engine::Task<>& load : loads) {
        try {
            co_await load;
        } catch (...) {
            Engine::Log::Exception("a series of the menu");
        }
    }
    co_return tiles;
}

}  // namespace Orvane
