#include "game/race/tips/TipsDatabase.h"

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
        return tips.empty() ? "" : fmt::format("Tips.{}", tips.front().ID);
    } catch (...) {
        // Loading goes on without an advice.
        Engine::Log::Exception("LoadingScreen ShowLoading error");
        return "";
    }
}

}  // namespace Orvane
