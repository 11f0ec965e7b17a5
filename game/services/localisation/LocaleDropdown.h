#pragma once

#include "engine/ui/Dropdown.h"

namespace Orvane {

/// Lets the player choose the language, in the dropdown of its object.
class LocaleDropdown : public Engine::Component {
public:
    void OnCreated() override;

private:
    void PopulateDropdown();
    void OnDropdownValueChanged(int index);

    Engine::Ref<Engine::Dropdown> _dropdown;

    BOOST_DESCRIBE_CLASS(LocaleDropdown, (Component), (), (), ())
};

}  // namespace Orvane
