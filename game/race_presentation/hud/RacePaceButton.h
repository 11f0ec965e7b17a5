#pragma once

#include "engine/assets/Event.h"
#include "engine/ui/Control.h"
#include "engine/ui/Graphic.h"
#include "game/race/vehicle/BikeControllerComponent.h"

namespace Orvane::Race::UI {

/// Asks a rider for one pace, as soon as a finger meets it, and shows whether he rides at it.
class RacePaceButton final : public Engine::Control {
public:
    void Load(Vehicle::BikeControllerComponent& bike);
    /// Nothing while he attacks or rides under a yellow flag.
    void Tap();

    void OnPointerDown(const Engine::PointerEvent& event) override;

private:
    void Show(PaceMode mode);

    PaceMode _paceMode = PaceMode::Fast;
    Engine::Ref<Engine::Graphic> _active;  // lies behind the icon while he rides at this pace
    Engine::Ref<Engine::Graphic> _icon;
    Engine::Ref<Engine::Graphic> _name;
    Engine::Color _idleColor{1, 1, 1, 1};  // of icon and name
    Engine::Color _activeColor{0, 0, 0, 1};
    Engine::Event<> _onModeSelected;  // by the player
    Engine::Ref<Vehicle::BikeControllerComponent> _bike;

    BOOST_DESCRIBE_CLASS(RacePaceButton, (Control), (Tap), (),
                         (_paceMode, _active, _icon, _name, _idleColor, _activeColor,
                          _onModeSelected))
};

}  // namespace Orvane::Race::UI
