#include "game/race/tips/TipsDatabase.h"

#include <algorithm>
#include <span>

#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"

namespace Orvane {

std::string TipsDatabase::GetRandomTipEntry() {
    try {
        const GameStateSystem::GameState& state = GameStateSystem::GameState::Current();
        const TipResult result = state.Stats->HasJustLost ? TipResult::LOSE : TipResult::WIN;
        const std::shared_ptr<TipsDatabase> all = GetInstance();
        if (all->IsEmpty()) return "";
        const std::vector<TipEntry> tips =
            all->GetDataByID(state.SeriesPlayerData->GetMostAdvancedSerieID())
                ->GetMatchingTips(result);
        if (tips.empty()) return "";
        constexpr std::size_t RacesApart = 3;
        const auto latest = std::span(*_read).last(std::min(_read->size(), RacesApart));
        const auto best = std::ranges::find_if(tips, [&](const TipEntry& tip) {
            return std::ranges::find(latest, tip.ID) == latest.end();
        });
        _read->push_back((best == tips.end() ? tips.front() : *best).ID);
        return fmt::format("Tips.{}", _read->back());
    } catch (...) {
        // Loading goes on without an advice.
        Engine::Log::Exception("LoadingScreen ShowLoading error");
        return "";
    }
}

}  // namespace Orvane
