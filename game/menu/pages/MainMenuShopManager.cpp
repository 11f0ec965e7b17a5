/*
 * Fills the shop's shelves and shows the season's sponsor, either at load or, for a player in the
 * tutorial, once onboarding is completed. Both ways lead through Initialize, which then follows
 * season starts so that the sponsor changes with them.
 */
#include "game/menu/pages/MainMenuShopManager.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/menu/onboarding/CompleteOnboarding.h"
#include "game/records/competition/OnSeasonStartEvent.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/tables/competition/SeasonUtils.h"
#include "game/tables/competition/SeasonsDatabase.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuShopManager);

Engine::Task<> MainMenuShopManager::LoadPage() {
    if (!OnboardingUtils::IsInTutorial()) {
        Initialize();
    } else {
        EventBus<OnboardingCompletedEvent>::Register(*this, &MainMenuShopManager::Initialize);
    }
    return {};
}

void MainMenuShopManager::Initialize() {
    // The shelves are to be filled once, so a further completion event must not lead here again.
    // Outside the tutorial nothing was registered under this event.
    EventBus<OnboardingCompletedEvent>::Unregister(*this, &MainMenuShopManager::Initialize);
    for (const Engine::Ref<Shop::ShopCategory>& shelf : _shopCategories)
        if (shelf) shelf->Initialize();
    ShowSeason();
    EventBus<OnSeasonStartEvent>::Register(*this, &MainMenuShopManager::ShowSeason);
}

void MainMenuShopManager::ShowSeason() {
    // The sponsor's displayer is optional, so a shop without one shows its shelves alone.
    if (!_seasonSponsorDisplayer) return;
    _seasonSponsorDisplayer
        ->Initialize(Season::SeasonsDatabase::GetInstance()->GetCurrentSeason(),
                     Season::SeasonUtils::GetSeasonNumber())
        .Forget("the season's sponsor in the shop");
}

}  // namespace Orvane
