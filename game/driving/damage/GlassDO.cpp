/*
 * Shows a pane whole or broken by changing one material of its renderer and switching the shards'
 * object on or off. InitDamageObject notes the whole material before DoDeath can replace it.
 * DoDeath runs through the base class's Death, and RestoreObject brings the noted material back.
 */
#include "game/driving/damage/GlassDO.h"

#include "engine/render/MeshRenderer.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/Register.h"
#include "game/core/utils/ListExtensions.h"
#include "game/driving/controllers/CarController.h"
#include "game/driving/effects/VehicleSFX.h"

namespace Zelvic {

REGISTER_COMPONENT(GlassDO);

void GlassDO::InitDamageObject() {
    DamageableObject::InitDamageObject();
    ShowShards(false);
    _renderer = GetObject().Get<Engine::MeshRenderer>();
    if (_renderer)
        _defaultGlassMaterial =
            Orvane::Utils::SafeGet(_renderer->SharedMaterials(), GlassMaterialIndex);
}

void GlassDO::DoDeath() {
    DamageableObject::DoDeath();
    ShowMaterial(BrokenGlassMaterial);
    // InitDamageObject left the object inactive, so it is switched on before its particles play.
    ShowShards(true);
    if (ShardsParticles) ShardsParticles->Play();
    const auto* vehicle = GetObject().GetAbove<CarController>();
    auto* sounds = vehicle ? vehicle->GetObject().GetBelow<VehicleSFX>() : nullptr;
    if (sounds) sounds->PlayGlassShards(SoundShardsType, GetObject().Position());
}

void GlassDO::RestoreObject() {
    DamageableObject::RestoreObject();
    ShowMaterial(_defaultGlassMaterial);
    ShowShards(false);
}

void GlassDO::ShowMaterial(const Engine::Share<Engine::Material>& material) {
    if (!_renderer) return;
    // No material means no pane: it vanishes when BrokenGlassMaterial is empty, and a later call
    // with a material shows it again.
    _renderer->SetEnabled(static_cast<bool>(material));
    std::vector<Engine::Share<Engine::Material>> materials = _renderer->SharedMaterials();
    // A negative index turns into a huge number here, so the range check below catches it too.
    const auto place = static_cast<std::size_t>(GlassMaterialIndex);
    if (!material || place >= materials.size()) return;
    materials[place] = material;
    _renderer->SetMaterials(std::move(materials));
}

void GlassDO::ShowShards(bool isShown) {
    if (ShardsParticles) ShardsParticles->GetObject().SetActive(isShown);
}

}  // namespace Zelvic
