#pragma once

#include "engine/ui/Dropdown.h"
#include "game/terms/Country.h"

namespace Orvane {

/// Lets the player choose from all countries, by their names alone.
class GameStateCountryChanger final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"CountryDropdown"};

    void OnStarted() override;

private:
    void LoadCountryDropdownOptions();
    void OnCountryChanged(int newCountryIndex);

    Engine::Ref<Engine::Dropdown> _countryDropdown;  // none: the one of its own object

    BOOST_DESCRIBE_CLASS(GameStateCountryChanger, (Component), (), (), (_countryDropdown))
};

}  // namespace Orvane
