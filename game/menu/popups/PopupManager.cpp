/*
 * Closes the popups' scene once tyres are chosen for a race, and offers drinks through an ad after
 * a lost duel. The offer is a detached coroutine that looks again each frame until no season is
 * left to claim and the delivery of packs is idle.
 */
#include "game/menu/popups/PopupManager.h"

#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "game/competition/seasons/SeasonRewards.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/economy/ads/OnAdControllerRequested.h"
#include "game/race/state/RaceStateController.h"
#include "game/records/Edit.h"
#include "game/records/StatsData.h"
#include "game/records/inventory/IBoosterDeliveryService.h"

namespace Orvane {

REGISTER_COMPONENT(PopupManager);

Engine::Task<> PopupManager::OnLoadingComplete() {
    const Race::RaceStateController* const race = Race::RaceStateController::Instance();
    // Without a race, or without its tyre selection, there is nothing to listen to and the scene
    // stays until something else unloads it.
    if (race && race->RaceTireSelectionState)
        race->RaceTireSelectionState->OnCompleted.Add(*this,
                                                      [this] { _unloadSequencer->ExecuteSync(); });
    return {};
}

void PopupManager::ShowPopupAdDrinks() {
    if (!Record<StatsData>().HasJustLost) return;
    // Cleared before the offer starts to wait, so a second call in the meantime returns at once
    // instead of starting another.
    Edit<StatsData>()->HasJustLost = false;
    OfferDrink().Forget("the offer after a lost duel");
}

// A season's end comes first, with all that it brings.
Engine::Task<> PopupManager::OfferDrink() {
    const auto packs = Service::ServiceLocator::Current().Need<Boosters::IBoosterDeliveryService>();
    while (IsAlive() && (Season::FindClaimableSeason() || !packs->IsIdle()))
        co_await Engine::NextFrame();
    // The loop also ends when this component is no longer alive, so its end alone doesn't mean
    // that the offer may be made.
    if (IsAlive()) EventBus<OnAdControllerRequested>::Raise({AdStreakReward::DRINKS});
}

}  // namespace Orvane
