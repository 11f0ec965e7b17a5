#pragma once

#include "engine/ui/Dropdown.h"
#include "engine/ui/Image.h"
#include "game/core/text/CountryData.h"

namespace Orvane {

/// Lets the player choose his country from the catalogue, with its flag beside.
class ProfileEditor final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"CountryImage"};

    void OnStarted() override;
    void PopulateCountriesDropdown();

private:
    void UpdateCountryImage(int index);
    void OnCountryChanged(int index);

    Engine::Ref<Engine::Dropdown> _countriesDropdown;
    Engine::Ref<CountryDatabase> _countryDatabase;
    Engine::Ref<Engine::Image> _countryImage;

    BOOST_DESCRIBE_CLASS(ProfileEditor, (Component), (), (),
                         (_countriesDropdown, _countryDatabase, _countryImage))
};

}  // namespace Orvane
