/*
 * Fills a dropdown with the names of the locales and switches the language when the player picks
 * one. Options and locales share their order, so the index of an option is also the place of its
 * locale, which is both selected and stored.
 */
#include "game/services/localisation/LocaleDropdown.h"

#include "engine/assets/Localisation.h"
#include "engine/base/Log.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/gamestate/IGameStateService.h"

namespace Orvane {

using Engine::Localisation;

REGISTER_COMPONENT(LocaleDropdown);

void LocaleDropdown::OnCreated() {
    _dropdown = GetObject().Get<Engine::Dropdown>();
    if (!_dropdown)
        return Engine::Log::Error("LocaleDropdown needs a Dropdown on " + GetObject().Path());
    PopulateDropdown();
    _dropdown->Changed.Add(*this, &LocaleDropdown::OnDropdownValueChanged);
}

void LocaleDropdown::PopulateDropdown() {
    std::vector<Engine::DropdownOption> options;
    for (const Engine::Locale& locale : Localisation::Locales())
        options.push_back({.Text = locale.Name});
    _dropdown->SetOptions(std::move(options));
    // Set silently, so that showing the present language isn't taken for a choice of the player.
    _dropdown->SetSilently(Localisation::SelectedPlace());
}

void LocaleDropdown::OnDropdownValueChanged(int index) {
    Localisation::Select(index);
    const auto service =
        Service::ServiceLocator::Current().Get<GameStateSystem::IGameStateService>();
    // Without the service the language still changes, but the choice isn't stored.
    if (!service) return;
    LocalSave::LocalData& settings = *service->State().LocalData;
    settings.CurrentLanguage = index;
    // Marks the settings as changed after the new index is in them.
    settings.SetDirty();
}

}  // namespace Orvane
