#pragma once

#include "engine/assets/Locale.h"
#include "engine/ui/Dropdown.h"

namespace Orvane {

/// Lets the player choose the language, in the dropdown of its object.
class LanguageDropdown final : public Engine::Component {
public:
    /// "Français · French": who looks for his language may read no other, and who helps him may
    /// not read his.
    static std::string GetLocaleName(const Engine::Locale& locale);

    void OnCreated() override;

private:
    void LoadItems();
    void HandleSelected(int index);

    Engine::Ref<Engine::Dropdown> _dropdown;

    BOOST_DESCRIBE_CLASS(LanguageDropdown, (Component), (), (), ())
};

}  // namespace Orvane
