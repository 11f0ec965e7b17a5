#pragma once

#include "engine/scene/Template.h"
#include "game/competition/series/SerieTileDisplayer.h"

namespace Orvane {

/// All series side by side, with the ladder of trophies that joins them.
class SeriesDisplayer : public Engine::Component {
public:
    using Tiles = std::vector<Engine::Ref<SerieTileDisplayer>>;

    /// In the table's order. A tile that can't be filled costs only itself.
    Engine::Task<Tiles> LoadSeries();

private:
    Engine::Share<Engine::Template> _serieTile;
    Engine::Ref<Engine::Object> _serieTileContainer;

    BOOST_DESCRIBE_CLASS(SeriesDisplayer, (Component), (), (), (_serieTile, _serieTileContainer))
};

}  // namespace Orvane
