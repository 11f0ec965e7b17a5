/*
 * Lists the locales in the order of Localisation::Locales(), so that a row's index is also the
 * locale's place there. A choice hands this index straight to the settings, without a table in
 * between.
 */
#include "game/ui/dropdowns/LanguageDropdown.h"

#include "engine/assets/Localisation.h"
#include "engine/base/Characters.h"
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/services/settings/Settings.h"

namespace Orvane {

using Engine::Localisation;

REGISTER_COMPONENT(LanguageDropdown);

namespace {

std::string WithCapital(const std::string& name) {
    // A first letter may take several bytes, and substr counts bytes: the "č" of "čeština" has
    // two, which must stay together to become "Č".
    const std::size_t first = Engine::CutToUnits(name, 1).size();
    return Engine::ToUpper(name.substr(0, first)) + name.substr(first);
}

}  // namespace

std::string LanguageDropdown::GetLocaleName(const Engine::Locale& locale) {
    const std::string ownName = WithCapital(std::string(locale.Culture().OwnName));
    const std::string englishName = WithCapital(locale.Name);
    // English would otherwise show the same name twice. Both names have been through WithCapital,
    // so a small first letter alone doesn't make them differ.
    if (ownName.empty() || ownName == englishName) return englishName;
    return ownName + " · " + englishName;
}

void LanguageDropdown::OnCreated() {
    _dropdown = GetObject().Get<Engine::Dropdown>();
    if (!_dropdown)
        return Engine::Log::Error("LanguageDropdown needs a Dropdown on " + GetObject().Path());
    // Once is enough: the texts are made from each locale's own data, not from the selected
    // language.
    LoadItems();
    _dropdown->Changed.Add(*this, &LanguageDropdown::HandleSelected);
}

void LanguageDropdown::LoadItems() {
    std::vector<Engine::DropdownOption> options;
    for (const Engine::Locale& locale : Localisation::Locales())
        options.push_back({.Text = GetLocaleName(locale)});
    _dropdown->SetOptions(std::move(options));
    // Silently, so that showing the current language doesn't choose it again.
    _dropdown->SetSilently(Localisation::SelectedPlace());
}

void LanguageDropdown::HandleSelected(int index) {
    Settings::ChooseLanguage(index);
    Engine::Log::Info("[LANGUAGE DROPDOWN] Language changed to: " +
                      Localisation::Locales()[static_cast<std::size_t>(index)].Code);
}

}  // namespace Orvane
