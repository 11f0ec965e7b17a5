/*
 * Compares the two bikes stat by stat, then starts the pictures of bikes and parts together.
 * Figures and the adjusted mark are set before the task is returned, so only the displays' loading
 * is left to wait for.
 */
#include "game/race_presentation/results/DuelResultsPartsManager.h"

#include "engine/base/Join.h"
#include "engine/scene/Register.h"

namespace Orvane::Race::DuelResults {

REGISTER_COMPONENT(DuelResultsPartsManager);

Engine::Task<> DuelResultsPartsManager::Load(const Teams::Team& player, const Teams::Team& rival) {
    const Bikes::Bike& ours = player.Bike();
    const Bikes::Bike& theirs = rival.Bike();
    for (const Engine::Ref<ComparedStat>& stat : _stats) {
        const auto valueOf = [&](const Bikes::Bike& bike) {
            // A bike without this stat counts as 0, so against 40 the other one is marked as best.
            const std::uint32_t* const value = bike.Stats.Find(stat->Type());
            return value ? *value : 0;
        };
        // The player's value comes first, so the labels of each stat have to stand in that order.
        stat->Show({valueOf(ours), valueOf(theirs)});
    }
    _adjusted->SetActive(theirs.IsAdjusted());
    return Engine::AllOf(_playerBikeDisplayer->DisplayBikeData(),
                         _rivalBikeDisplayer->DisplayBikeData(), _playerPartsDisplayer->Load(true),
                         _rivalPartsDisplayer->Load(false));
}

}  // namespace Orvane::Race::DuelResults
