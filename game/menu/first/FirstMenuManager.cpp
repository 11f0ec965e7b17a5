/*
 * Fills in the first menu once loading is complete: the player's name goes into the team label and
 * the selected language into its own label. The language label then follows each change of locale.
 */
#include "game/menu/first/FirstMenuManager.h"

#include "engine/assets/Localisation.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/text/PlainName.h"
#include "game/gamestate/IGameStateService.h"

namespace Orvane::Menu {

using Engine::Localisation;
using GameStateSystem::IGameStateService;

REGISTER_COMPONENT(FirstMenuManager);

Engine::Task<> FirstMenuManager::OnLoadingComplete() {
    const auto state = Service::ServiceLocator::Current().Get<IGameStateService>();
    _team->AddOrUpdateVariable("name", PlainName(state->State().Player->Name));
    // Called once by hand, since the subscription below only tells of later changes.
    ShowLanguage();
    Localisation::LocaleSelected().Add(*this, &FirstMenuManager::ShowLanguage);
    return {};
}

void FirstMenuManager::ShowLanguage() {
    _language->Text = Localisation::Selected()->Name;
}

}  // namespace Orvane::Menu
