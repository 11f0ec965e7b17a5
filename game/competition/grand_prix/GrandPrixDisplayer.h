#pragma once

#include "engine/scene/Template.h"
#include "game/competition/grand_prix/GrandPrixManager.h"
#include "game/competition/grand_prix/GrandPrixTileDisplayer.h"
#include "game/ui/scroll/MagneticScroll.h"

namespace Orvane {

/// The weekends of half a year back and ahead, side by side.
class GrandPrixDisplayer final : public Engine::Component {
public:
    /// Makes them anew. A tile that can't be filled costs only itself.
    Engine::Task<> LoadGrandPrix();
    /// The running weekend, or the next one, rests in the middle.
    Engine::Task<> ScrollToCurrentGrandPrix();

private:
    void OpenGrandPrix(const std::shared_ptr<GrandPrixData>& grandPrix);

    Engine::Ref<MagneticScroll> _magneticScroll;
    Engine::Share<Engine::Template> _grandPrixTile;
    Engine::Ref<Engine::Object> _grandPrixTileContainer;
    Engine::Ref<GrandPrixManager> _grandPrixManager;
    Engine::Ref<Engine::Object> _nothing;  // in place of the weekends when there are none

    std::vector<Engine::Ref<GrandPrixTileDisplayer>> _tiles;
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(GrandPrixDisplayer, (Component), (), (),
                         (_magneticScroll, _grandPrixTile, _grandPrixTileContainer,
                          _grandPrixManager, _nothing))
};

}  // namespace Orvane
