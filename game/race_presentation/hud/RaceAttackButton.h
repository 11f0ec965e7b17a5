#pragma once

#include "engine/ui/Control.h"
#include "engine/ui/Slider.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/terms/PaceMode.h"

namespace Orvane::Race::UI {

/// Sends a rider into an attack. It fills with his strength until he could, and burns while he
/// does.
class RaceAttackButton final : public Engine::Control, public Engine::IPointerClick {
public:
    void Load(Vehicle::BikeControllerComponent& bike);
    void HandleClick();
    /// Even if he can't follow yet.
    Engine::Signal<> OnPlayerOrder;
    /// He isn't strong enough yet.
    Engine::Signal<> OnTooEarly;
    /// For testers.
    void DebugRefillStamina();

    void OnPointerClick(const Engine::PointerEvent&) override { HandleClick(); }
    void OnLate() override;

private:
    void OnPaceModeChanged(PaceMode mode);
    void Show();
    bool IsUnderFlag() const;

    Engine::Ref<Engine::Object> _ready;
    Engine::Ref<Engine::Object> _attacking;
    Engine::Ref<Engine::Object> _locked;
    Engine::Ref<Engine::Slider> _charge;  // on the way to where attacks begin
    Engine::Ref<Vehicle::BikeControllerComponent> _bike;
    bool _isInYellowFlag = false;  // of any sector
    bool _isInAttack = false;

    BOOST_DESCRIBE_CLASS(RaceAttackButton, (Control), (HandleClick, DebugRefillStamina), (),
                         (_ready, _attacking, _locked, _charge))
};

}  // namespace Orvane::Race::UI
