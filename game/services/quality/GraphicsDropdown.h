#pragma once

#include "engine/ui/Dropdown.h"

namespace Orvane {

/// Lets the player choose the graphics quality, in the dropdown of its object.
class GraphicsDropdown : public Engine::Component {
public:
    void OnCreated() override;

private:
    void PopulateDropdown();
    void OnDropdownValueChanged(int index);

    Engine::Ref<Engine::Dropdown> _dropdown;

    BOOST_DESCRIBE_CLASS(GraphicsDropdown, (Component), (), (), ())
};

}  // namespace Orvane
