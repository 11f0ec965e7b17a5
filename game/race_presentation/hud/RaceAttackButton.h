#pragma once

#include "engine/ui/Control.h"
#include "game/vehicle/BikeControllerComponent.h"

namespace Orvane::Race::UI {

/// Sends a rider into an attack. It glows while he could, and burns while he does.
class RaceAttackButton final : public Engine::Control, public Engine::IPointerClick {
public:
    void Load(Vehicle::BikeControllerComponent& bike);
    void HandleClick();

    void OnPointerClick(const Engine::PointerEvent&) override { HandleClick(); }

private:
    void OnPaceModeChanged(PaceMode mode);
    void OnAttackAvailableChanged(bool isAvailable);
    void Show();

    Engine::Ref<Engine::Object> _ready;
    Engine::Ref<Engine::Object> _attacking;
    Engine::Ref<Engine::Object> _locked;
    Engine::Ref<Vehicle::BikeControllerComponent> _bike;
    bool _isAvailable = false;
    bool _isInYellowFlag = false;  // of any sector
    bool _isInAttack = false;

    BOOST_DESCRIBE_CLASS(RaceAttackButton, (Control), (HandleClick), (),
                         (_ready, _attacking, _locked))
};

}  // namespace Orvane::Race::UI
