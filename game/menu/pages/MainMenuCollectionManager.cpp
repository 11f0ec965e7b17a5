#include "game/menu/pages/MainMenuCollectionManager.h"

#include "engine/scene/Register.h"
#include "game/cards/popups/CardPopupRequestEvent.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/gamestate/IProfileService.h"
#include "game/ui/pages/tabs/CollectionCategory.h"
#include "game/ui/pages/tabs/SubCategoryEvents.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuCollectionManager);

namespace {

using GameStateSystem::IProfileService;

template <class Request, class T>
void Ask(std::shared_ptr<IInventoryData> card) {
    EventBus<Request>::Raise({{.CardData = std::dynamic_pointer_cast<T>(card)}});
}

}  // namespace

Engine::Task<> MainMenuCollectionManager::LoadPage() {
    const SelectItem showPilot = Ask<PilotPopupRequestEvent, PilotData>;
    const SelectItem showPart = Ask<BikePartPopupRequestEvent, BikePartData>;
    const SelectItem showDrink = Ask<DrinkPopupRequestEvent, DrinkData>;
    _equippedPilotsDisplayer->SetupAction(showPilot);
    _equippedPartsDisplayer->SetupAction(showPart);
    co_await _pilotInventoryDisplayer->Display(showPilot);
    for (const auto& parts : _bikePartInventoryDisplayers)
        co_await parts->Display(showPart);
    co_await _drinkInventoryDisplayer->Display(showDrink);
}

void MainMenuCollectionManager::Show(MainMenuSceneOffset direction) {
    MainMenuSceneManager::Show(direction);
    _isCollectionActive = true;
    if (const auto profile = Service::ServiceLocator::Current().Get<IProfileService>())
        profile->SuspendSave(true);
    EventBus<RefreshSubCategoryEvent<CollectionCategory>>::Raise();
}

void MainMenuCollectionManager::Hide(std::optional<MainMenuSceneOffset> direction) {
    MainMenuSceneManager::Hide(direction);
    ReleaseSaves();
}

void MainMenuCollectionManager::OnDestroyed() {
    MainMenuSceneManager::OnDestroyed();
    ReleaseSaves();
}

void MainMenuCollectionManager::ReleaseSaves() {
    if (!std::exchange(_isCollectionActive, false)) return;
    const auto profile = Service::ServiceLocator::Current().Get<IProfileService>();
    if (!profile) return;
    profile->SuspendSave(false);
    profile->ForceSave().Forget("saving after the collection");
}

}  // namespace Orvane
