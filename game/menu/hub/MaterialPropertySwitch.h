#pragma once

#include "engine/scene/Component.h"
#include "game/menu/hub/MainMenuBikeChangedEvent.h"

namespace Orvane {

/// Which of a bike's colours a mesh takes.
enum class PropertyType {
    Tiling,       // a number for each bike, for surfaces with a picture of all teams
    ColorSingle,  // the first further colour, or else the main one
    ColorMultipleWalls,
    ColorMultipleSub,
};
BOOST_DESCRIBE_ENUM(PropertyType, Tiling, ColorSingle, ColorMultipleWalls, ColorMultipleSub)

/// Paints the mesh on its object in the colours of the bike that the menu shows.
class MaterialPropertySwitch final : public Engine::Component {
public:
    void OnCreated() override;

private:
    void OnMainMenuBikeChangedEvent(const MainMenuBikeChangedEvent& event);

    PropertyType _propertyType = PropertyType::ColorSingle;
    std::vector<std::string> _propertyKey{"_BaseColor"};

    BOOST_DESCRIBE_CLASS(MaterialPropertySwitch, (Component), (), (), (_propertyType, _propertyKey))
};

}  // namespace Orvane
