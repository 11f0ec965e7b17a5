#pragma once

#include <vector>

#include "engine/ui/Dropdown.h"
#include "game/terms/Country.h"

namespace Orvane {

/// Lets the player choose his country, in the dropdown of its object.
class CountryDropdown final : public Engine::Component {
public:
    void OnCreated() override;

private:
    /// Names follow the language.
    void LoadItems();
    int GetDefaultValue() const;
    void HandleSelected(int index);

    Engine::Ref<Engine::Dropdown> _dropdown;
    std::vector<Country> _sortedCountries;

    BOOST_DESCRIBE_CLASS(CountryDropdown, (Component), (), (), ())
};

}  // namespace Orvane
