/*
 * Fills a dropdown with localised country names and flags and writes the player's choice into the
 * game state. The options and _sortedCountries are built in one loop, so a row's index is also an
 * index into the vector; finding the row of a country and the country of a row both rest on that.
 * A change of the locale rebuilds both.
 */
#include "game/ui/dropdowns/CountryDropdown.h"

#include <algorithm>

#include "engine/assets/Localisation.h"
#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/text/CountryHelper.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/PlayerData.h"

namespace Orvane {

REGISTER_COMPONENT(CountryDropdown);

namespace {

const GameStateSystem::PlayerData& Player() {
    const auto service =
        Service::ServiceLocator::Current().Need<GameStateSystem::IGameStateService>();
    return *service->State().Player;
}

}  // namespace

void CountryDropdown::OnCreated() {
    _dropdown = GetObject().Get<Engine::Dropdown>();
    // Nothing is subscribed without a dropdown, so the other methods may use _dropdown unchecked.
    if (!_dropdown)
        return Engine::Log::Error("CountryDropdown needs a Dropdown on " + GetObject().Path());
    LoadItems();
    _dropdown->Changed.Add(*this, &CountryDropdown::HandleSelected);
    Engine::Localisation::LocaleSelected().Add(*this, &CountryDropdown::LoadItems);
}

void CountryDropdown::LoadItems() {
    // This runs again at each change of the locale; without clearing, the vector would grow and no
    // longer match the options row by row.
    _sortedCountries.clear();
    std::vector<Engine::DropdownOption> options;
    for (const CountryData& data : CountryHelper::GetAllCountries()) {
        _sortedCountries.push_back(data.Country);
        options.push_back({.Text = CountryHelper::GetLocalizedName(data.Country),
                           .Icon = CountryHelper::GetFlag(data.Country)});
    }
    _dropdown->SetOptions(std::move(options));
    // Silently, since showing the stored country is no choice of the player and shouldn't come
    // back through HandleSelected.
    _dropdown->SetSilently(GetDefaultValue());
}

int CountryDropdown::GetDefaultValue() const {
    const Country country = Player().Country;
    const auto found = std::ranges::find(_sortedCountries, country);
    if (found != _sortedCountries.end()) return static_cast<int>(found - _sortedCountries.begin());
    Engine::Log::Error("[COUNTRY DROPDOWN] Could not find " +
                       std::string(Engine::EnumName(country)) +
                       " in sorted countries, defaulting to 0.");
    return 0;
}

void CountryDropdown::HandleSelected(int index) {
    // The index has to be that of a row from the last LoadItems.
    const Country country = _sortedCountries[static_cast<std::size_t>(index)];
    Engine::Log::Info("[COUNTRY DROPDOWN] Player country changed to: " +
                      std::string(Engine::EnumName(country)));
    Edit(Player())->SetCountry(country);
}

}  // namespace Orvane
