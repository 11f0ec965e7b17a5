/*
 * Chooses the key of a tip for the series in which the player is most advanced. Nothing is random:
 * the first matching tip that wasn't shown lately wins, and the choice is then remembered for the
 * next call.
 */
#include "game/race/tips/TipsDatabase.h"

#include <algorithm>

#include "engine/assets/Localisation.h"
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
        std::vector<TipEntry> tips =
            all->GetDataByID(state.SeriesPlayerData->GetMostAdvancedSerieID())
                ->GetMatchingTips(result);
        // A new one may need the texts of a newer version of the game.
        std::erase_if(tips, [](const TipEntry& tip) {
            using Engine::Localisation;
            return !Localisation::Find(Localisation::MainTable, fmt::format("Tips.{}", tip.ID));
        });
        if (tips.empty()) return "";
        // The tips are sorted by priority, so the first one not in the list is also the most
        // important of them. If all were shown lately, the top one is repeated.
        const auto fresh = std::ranges::find_if(tips, [](const TipEntry& tip) {
            return std::ranges::find(*_latest, tip.ID) == _latest->end();
        });
        const std::uint16_t best = (fresh == tips.end() ? tips.front() : *fresh).ID;
        constexpr std::size_t Remembered = 3;
        _latest->push_back(best);
        // Only the last 3 are kept: with four matching tips 1 to 4 the calls give 1, 2, 3, 4 and
        // then 1 again, as 1 has dropped out by then.
        if (_latest->size() > Remembered) _latest->pop_front();
        return fmt::format("Tips.{}", best);
    } catch (...) {
        // Loading goes on without an advice.
        Engine::Log::Exception("LoadingScreen ShowLoading error");
        return "";
    }
}

}  // namespace Orvane
