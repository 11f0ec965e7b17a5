#pragma once

#include "engine/render/DrawnPart.h"
#include "engine/render/Effects.h"
#include "game/economy/wheel/WheelSpinAnimationController.h"

namespace Orvane::WheelSpin {

/// The light in the air over the stage: a beam on the bike, and the glow of the lamps around it,
/// which chase each other while it turns.
class WheelSpinLights final : public Engine::Component, public Engine::DrawnPart {
public:
    void OnEnabled() override { Join(); }
    void OnDisabled() override { Leave(); }
    void OnFrame() override;
    void Prepare() override;

private:
    void AddBeam(Engine::Effects& effects) const;
    void AddLamps(Engine::Effects& effects) const;
    /// From 0 to 1.
    float LightOf(int lamp) const;

    Engine::Ref<WheelSpinAnimationController> _wheel;
    Engine::Share<Engine::Material> _glow;
    Engine::Color _lampColor;
    Engine::Color _beamColor;

    float _chased = 0;  // lamps that the light has passed

    BOOST_DESCRIBE_CLASS(WheelSpinLights, (Component), (), (),
                         (_wheel, _glow, _lampColor, _beamColor))
};

}  // namespace Orvane::WheelSpin
