/*
 * Offers the countries of _countryDatabase in a dropdown, with names and flags, and saves the
 * chosen one in the player's record. An index means a row of Items throughout:
 * PopulateCountriesDropdown builds the options in row order, and OnCountryChanged and
 * UpdateCountryImage look the row up again.
 */
#include "game/social/profile/ProfileEditor.h"

#include <algorithm>

#include "engine/assets/Localisation.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/text/CountryHelper.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/PlayerData.h"

namespace Orvane {

REGISTER_COMPONENT(ProfileEditor);

void ProfileEditor::OnStarted() {
    if (!Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>()) return;
    PopulateCountriesDropdown();
    if (!_countriesDropdown) return;
    _countriesDropdown->Changed.Add(*this, &ProfileEditor::OnCountryChanged);
    Engine::Localisation::LocaleSelected().Add(*this, &ProfileEditor::PopulateCountriesDropdown);
}

void ProfileEditor::PopulateCountriesDropdown() {
    if (!_countriesDropdown || !_countryDatabase || _countryDatabase->Items.empty())
        return Engine::Log::Warning("ProfileEditor: Dropdown or CountryDatabase not set or empty.");
    const std::vector<CountryData>& countries = _countryDatabase->Items;
    std::vector<Engine::DropdownOption> options;
    for (const CountryData& row : countries)
        options.push_back({.Text = CountryHelper::GetLocalizedName(row.Country),
                           .Icon = CountryHelper::GetFlag(row.Country)});
    _countriesDropdown->SetOptions(std::move(options));
    // A row's place need not be its country's value, so the row is searched for. If the player's
    // country is in row 2, index 2 is chosen; if it is in no row, neither choice nor image is set
    // here.
    const auto own =
        std::ranges::find(countries, Record<PlayerData>().Country, &CountryData::Country);
    if (own == countries.end()) return;
    const int index = static_cast<int>(own - countries.begin());
    // This must not count as the player's choice, as OnCountryChanged would write to the record.
    _countriesDropdown->SetSilently(index);
    UpdateCountryImage(index);
}

void ProfileEditor::UpdateCountryImage(int index) {
    const std::vector<CountryData>& countries = _countryDatabase->Items;
    // A negative index such as -1 becomes a huge number here and so fails the size check below.
    const auto place = static_cast<std::size_t>(index);
    if (_countryImage && place < countries.size())
        _countryImage->Sprite = CountryHelper::GetFlag(countries[place].Country);
}

void ProfileEditor::OnCountryChanged(int index) {
    Edit<PlayerData>()->SetCountry(
        _countryDatabase->Items[static_cast<std::size_t>(index)].Country);
    UpdateCountryImage(index);
}

}  // namespace Orvane
