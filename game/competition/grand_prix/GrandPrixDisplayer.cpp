/*
 * Fills the menu with a tile for each weekend around today and scrolls to the one that matters
 * now. ScrollToCurrentGrandPrix loads the tiles anew itself before it looks for its target, and a
 * tapped tile hands its weekend to the manager's panel.
 */
#include "game/competition/grand_prix/GrandPrixDisplayer.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "engine/ui/Layout.h"
#include "game/tables/competition/GrandPrixDatabase.h"

namespace Orvane {

REGISTER_COMPONENT(GrandPrixDisplayer);

Engine::Task<> GrandPrixDisplayer::LoadGrandPrix() {
    _grandPrixTileContainer->DestroyChildren();
    _tiles.clear();
    // Nothing is awaited until every tile exists and _nothing is set, so the row is complete
    // before the first tile has finished loading.
    std::vector<Engine::Task<>> loads;
    for (const std::shared_ptr<GrandPrixData>& weekend :
         GrandPrixDatabase::GetInstance()->GetGrandPrixAroundCurrentDate()) {
        auto& tile = _grandPrixTile->Copy<GrandPrixTileDisplayer>(*_grandPrixTileContainer);
        tile.GetObject().SetName(fmt::format("GrandPrix{}", weekend->ID));
        _tiles.emplace_back(&tile);
        loads.push_back(tile.Load(weekend, [this](const auto& opened) { OpenGrandPrix(opened); }));
    }
    _nothing->SetActive(_tiles.empty());
    for (const Engine::Task<>& load : loads) {
        try {
            co_await load;
        } catch (...) {
            Engine::Log::Exception("a Grand Prix of the menu");
        }
    }
}

Engine::Task<> GrandPrixDisplayer::ScrollToCurrentGrandPrix() {
    const auto run = _loading.Begin();
    co_await LoadGrandPrix();
    co_await Engine::NextFrame();
    // A later call may have begun during the waits; only the latest one scrolls.
    if (run.IsOutdated() || _tiles.empty()) co_return;
    Engine::Layout::Rebuild(Engine::RectTransform::Of(*_grandPrixTileContainer));
    // Takes the first weekend that isn't over, so it relies on the database's order being by date.
    // Of one past, one running and one coming it picks the second; if all are over, the first
    // tile.
    const auto present = std::ranges::find_if(
        _tiles, [](const auto& tile) { return tile && !tile->GrandPrix()->IsOver(); });
    const auto& target = present == _tiles.end() ? _tiles.front() : *present;
    _magneticScroll->StartMagnetisationTo(Engine::RectTransform::Of(target->GetObject()), false);
}

void GrandPrixDisplayer::OpenGrandPrix(const std::shared_ptr<GrandPrixData>& grandPrix) {
    _grandPrixManager->Initialize(grandPrix);
    _grandPrixManager->Show();
}

}  // namespace Orvane
