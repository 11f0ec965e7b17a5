/*
 * Loads the list of weekends for its menu page and, whenever the Grand Prix scene is shown, hides
 * the opened weekend and scrolls to the current one.
 */
#include "game/competition/grand_prix/GrandPrixSelectionManager.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/ui/pages/MainMenuFadeCategoryChangedEvent.h"

namespace Orvane {

REGISTER_COMPONENT(GrandPrixSelectionManager);

Engine::Task<> GrandPrixSelectionManager::LoadPage() {
    // Registered before the load begins, so a showing during the load is handled too.
    EventBus<MainMenuFadeCategoryChangedEvent>::Register(
        *this, [this](const MainMenuFadeCategoryChangedEvent& event) {
            if (event.SceneType != MainMenuScene::GrandPrix || !event.Show) return;
            _grandPrixManager->Hide();
            _grandPrixDisplayer->ScrollToCurrentGrandPrix().Forget("the Grand Prix weekends");
        });
    return _grandPrixDisplayer->LoadGrandPrix();
}

}  // namespace Orvane
