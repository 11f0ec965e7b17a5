#include "game/menu/pages/MainMenuShopManager.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/gamestate/onboarding/OnboardingUtils.h"
#include "game/menu/onboarding/CompleteOnboarding.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuShopManager);

Engine::Task<> MainMenuShopManager::LoadPage() {
    if (!OnboardingUtils::UsingOffline()) {
        Initialize();
    } else {
        EventBus<OnboardingCompletedEvent>::Register(*this, &MainMenuShopManager::Initialize);
    }
    return {};
}

void MainMenuShopManager::Initialize() {
    EventBus<OnboardingCompletedEvent>::Unregister(*this, &MainMenuShopManager::Initialize);
    for (const Engine::Ref<Shop::ShopCategory>& shelf : _shopCategories)
        if (shelf) shelf->Initialize();
}

}  // namespace Orvane
