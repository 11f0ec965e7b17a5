/*
 * Fills a dropdown with the localised names of all Country values and writes the chosen one to the
 * player's record. OnStarted does the set-up, provided the game state service is there; a change
 * of locale afterwards rebuilds the names alone.
 */
#include "game/social/profile/GameStateCountryChanger.h"

#include "engine/assets/Localisation.h"
#include "engine/base/Reflection.h"
#include "engine/scene/Register.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/text/CountryHelper.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/PlayerData.h"

namespace Orvane {

REGISTER_COMPONENT(GameStateCountryChanger);

void GameStateCountryChanger::OnStarted() {
    if (!Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>()) return;
    if (!_countryDropdown) _countryDropdown = GetObject().Get<Engine::Dropdown>();
    LoadCountryDropdownOptions();
    // Chosen silently and before Changed is heard, so that showing the saved country does not
    // write it back.
    _countryDropdown->SetSilently(static_cast<int>(Record<PlayerData>().Country));
    _countryDropdown->Changed.Add(*this, &GameStateCountryChanger::OnCountryChanged);
    Engine::Localisation::LocaleSelected().Add(
        *this, &GameStateCountryChanger::LoadCountryDropdownOptions);
}

// The values have no gaps, so an option's place is its country. What is chosen stays.
void GameStateCountryChanger::LoadCountryDropdownOptions() {
    std::vector<Engine::DropdownOption> options;
    for (const Country country : Engine::EnumValues<Country>())
        options.push_back({.Text = CountryHelper::GetLocalizedName(country)});
    _countryDropdown->SetOptions(std::move(options));
}

void GameStateCountryChanger::OnCountryChanged(int newCountryIndex) {
    // Undoes the cast in OnStarted: a country with the value 3 is option 3, and choosing option 3
    // gives that country back.
    const auto country = static_cast<Country>(newCountryIndex);
    Debugger::OrvaneLogger::Log("Player country changed to: " + Engine::EnumName(country));
    Edit<PlayerData>()->SetCountry(country);
}

}  // namespace Orvane
