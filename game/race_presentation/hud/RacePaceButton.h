#pragma once

#include "engine/animation/Tween.h"
#include "engine/assets/Event.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Control.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Label.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/terms/PaceMode.h"
#include "game/ui/toggles/ColorToggler.h"

namespace Orvane::Race::UI {

/// Asks a rider for one pace, as soon as a finger meets it, and shows whether he rides at it and
/// whether he can follow.
class RacePaceButton final : public Engine::Control {
public:
    void OnStarted() override;
    void Load(Vehicle::BikeControllerComponent& bike);
    /// Nothing while he attacks or rides under a yellow flag.
    void Tap();
    /// Even if he can't follow yet.
    Engine::Signal<> OnPlayerOrder;

    void OnPointerDown(const Engine::PointerEvent& event) override;

private:
    void Show(PaceMode mode);
    void Select();
    void SelectUnasked();
    void Punch();

    PaceMode _paceMode = PaceMode::Fast;
    Engine::Ref<Engine::Graphic> _active;  // lies behind the icon while he rides at this pace
    Engine::Ref<Engine::Label> _icon;
    Engine::Ref<ColorToggler> _colors;  // of icon and name
    Engine::Ref<ColorToggler> _flag;    // lit under a yellow flag
    Engine::Ref<Engine::CanvasGroup> _look;
    Engine::Event<> _onModeSelected;  // by the player, or as his rider tires
    Engine::Ref<Vehicle::BikeControllerComponent> _bike;
    bool _isInAttack = false;
    Engine::Tween _punch;

    BOOST_DESCRIBE_CLASS(RacePaceButton, (Control), (Tap), (),
                         (_paceMode, _active, _icon, _colors, _flag, _look, _onModeSelected))
};

}  // namespace Orvane::Race::UI
