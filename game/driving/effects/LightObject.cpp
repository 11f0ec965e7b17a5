/*
 * Switches a lamp by changing the material of its glass, the glow of that glass and its light
 * object. Switch sets the wanted state and starts a fade at 0 or ends it at 1; OnFrame carries a
 * fade on and settles the light object when it is complete. Breaking ends the fade and darkens the
 * lamp, and restoring shows the remembered state again.
 */
#include "game/driving/effects/LightObject.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Time.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Register.h"
#include "game/core/utils/ListExtensions.h"

namespace Zelvic {

REGISTER_COMPONENT(LightObject);

void LightObject::InitDamageObject() {
    // A found renderer marks the work as done. The unlit material must be read before ShowGlass
    // first replaces it, hence the calls from OnStarted and Switch.
    if (_renderer) return;
    GlassDO::InitDamageObject();
    _renderer = GetObject().Get<Engine::MeshRenderer>();
    _lightsAnimator = GetObject().Get<Engine::Animator>();
    if (_renderer)
        _offLightMaterial =
            Orvane::Utils::SafeGet(_renderer->SharedMaterials(), GlassMaterialIndex);
}

void LightObject::OnStarted() {
    InitDamageObject();
    // Set to the opposite first, since Switch returns early when nothing changes and the starting
    // look would not be applied.
    _lightIsOn = !EnableOnStart;
    Switch(EnableOnStart, true);
}

void LightObject::Switch(bool value, bool isForced) {
    InitDamageObject();
    // A broken lamp can be switched off but not on.
    value = value && !IsDead();
    if (value == _lightIsOn) return;
    _lightIsOn = value;
    if (IsDead()) return;
    _fade = IsSoftSwitch && !isForced ? 0.0f : 1.0f;
    ShowGlass();
    ShowLight(_lightIsOn && _fade >= 1);
    if (_lightsAnimator) _lightsAnimator->SetSwitch("LightIsOn", _lightIsOn);
}

void LightObject::OnFrame() {
    if (_fade >= 1 || IsDead()) return;
    // Speeds are shares of a whole fade: 10 a second takes 0.1 s, 2 a second takes 0.5 s.
    const float speed = _lightIsOn ? OnSwitchSpeed : OffSwitchSpeed;
    _fade = std::min(_fade + speed * Engine::Time::FrameTime(), 1.0f);
    ShowGlow();
    if (_fade >= 1) ShowLight(_lightIsOn);
}

// A fading lamp keeps its lit glass, which is as dark as the other one while nothing glows in it.
void LightObject::ShowGlass() {
    if (!_renderer) return;
    std::vector<Engine::Share<Engine::Material>> materials = _renderer->SharedMaterials();
    const auto place = static_cast<std::size_t>(GlassMaterialIndex);
    const auto& glass = _lightIsOn || IsSoftSwitch ? OnLightMaterial : _offLightMaterial;
    if (glass && place < materials.size()) {
        materials[place] = glass;
        _renderer->SetMaterials(std::move(materials));
    }
    if (IsSoftSwitch) ShowGlow();
}

void LightObject::ShowGlow() {
    if (!_renderer) return;
    // With Intensity 2 and a quarter of the fade done, a lamp going on has share 0.25 and glow
    // 0.5.
    const float share = _lightIsOn ? _fade : 1 - _fade;
    const float glow = _lightIsOn ? Intensity * share : share;
    Engine::PropertyValues values = _renderer->Overrides();
    if (OnLightMaterial)
        values.Set("_EmissionColor",
                   OnLightMaterial->Shade("_EmissionColor") * Engine::Color{glow, glow, glow, 1});
    if (OnLightMaterial && _offLightMaterial)
        values.Set("_BaseColor", Lerp(_offLightMaterial->Shade("_BaseColor"),
                                      OnLightMaterial->Shade("_BaseColor"), share));
    _renderer->SetOverrides(std::move(values));
}

void LightObject::ShowLight(bool isShown) {
    if (LightGO) LightGO->GetObject().SetActive(isShown);
}

void LightObject::DoDeath() {
    // A complete fade keeps OnFrame from lighting the lamp again.
    _fade = 1;
    if (_renderer) _renderer->SetOverrides({});
    GlassDO::DoDeath();
    if (_lightsAnimator) _lightsAnimator->SetSwitch("IsBroken", true);
    ShowLight(false);
}

void LightObject::RestoreObject() {
    GlassDO::RestoreObject();
    if (_lightsAnimator) _lightsAnimator->SetSwitch("IsBroken", false);
    ShowGlass();
    ShowLight(_lightIsOn);
}

}  // namespace Zelvic
