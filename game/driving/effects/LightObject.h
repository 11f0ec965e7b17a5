#pragma once

#include "engine/animation/Animator.h"
#include "engine/render/Light.h"
#include "engine/render/ParticleSystem.h"
#include "game/driving/damage/GlassDO.h"

namespace Engine {
class MeshRenderer;
}

namespace Zelvic {

/// What a lamp is for. Hazard lights are all turn signals at once.
enum class CarLightType { Main, Brake, TurnLeft, TurnRight, Reverse, Alarm };
BOOST_DESCRIBE_ENUM(CarLightType, Main, Brake, TurnLeft, TurnRight, Reverse, Alarm)

/// A lamp behind glass. It switches at once or fades, and stays dark while it is broken.
class LightObject : public GlassDO {
public:
    static constexpr std::string_view Optional[] = {"LightGO"};

    Zelvic::CarLightType CarLightType = Zelvic::CarLightType::Main;
    Engine::Ref<Engine::Light> LightGO;
    Engine::Share<Engine::Material> OnLightMaterial;  // of the lit glass
    bool IsSoftSwitch = false;
    float OnSwitchSpeed = 10;  // fades a second
    float OffSwitchSpeed = 2;
    float Intensity = 2;  // of the lit glass
    bool EnableOnStart = false;

    bool LightIsOn() const { return _lightIsOn; }
    void Switch(bool value, bool isForced);
    void Switch() { Switch(!_lightIsOn, true); }

    void InitDamageObject() override;
    void RestoreObject() override;
    void OnStarted() override;
    void OnFrame() override;

protected:
    void DoDeath() override;

private:
    void ShowGlass();
    void ShowLight(bool isShown);
    void ShowGlow();

    Engine::Ref<Engine::MeshRenderer> _renderer;
    Engine::Ref<Engine::Animator> _lightsAnimator;
    Engine::Share<Engine::Material> _offLightMaterial;
    bool _lightIsOn = false;
    float _fade = 1;  // from 0, just switched, to 1

    BOOST_DESCRIBE_CLASS(LightObject, (GlassDO),
                         (CarLightType, LightGO, OnLightMaterial, IsSoftSwitch, OnSwitchSpeed,
                          OffSwitchSpeed, Intensity, EnableOnStart),
                         (), ())
};

}  // namespace Zelvic
