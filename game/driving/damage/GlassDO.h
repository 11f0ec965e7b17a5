/*
 * Declares a damageable pane that keeps, beside the material and shards it is set up with, its
 * renderer and a default material, and hooks into the start, death and repair of DamageableObject.
 */
#pragma once

#include <boost/describe/enum.hpp>

#include "engine/render/Material.h"
#include "game/driving/damage/DamageableObject.h"

namespace Engine {
class MeshRenderer;
class ParticleSystem;
}  // namespace Engine

namespace Zelvic {

enum class ShardsType { None, Easy, Medium, Hard };
// Boost.Describe knows only the names listed here, so a new enumerator has to be added in both
// places.
BOOST_DESCRIBE_ENUM(ShardsType, None, Easy, Medium, Hard)

/// A pane that breaks.
class GlassDO : public DamageableObject {
public:
    static constexpr std::string_view Optional[] = {"ShardsParticles"};

    Engine::Share<Engine::Material> BrokenGlassMaterial;  // none: the pane is gone
    Engine::Ref<Engine::ParticleSystem> ShardsParticles;
    int GlassMaterialIndex = 0;  // of its renderer's materials
    ShardsType SoundShardsType = ShardsType::None;

    void InitDamageObject() override;
    void RestoreObject() override;

protected:
    void DoDeath() override;

private:
    void ShowMaterial(const Engine::Share<Engine::Material>& material);
    void ShowShards(bool isShown);

    Engine::Ref<Engine::MeshRenderer> _renderer;
    Engine::Share<Engine::Material> _defaultGlassMaterial;

    // The described members are those in the first list after the base; _renderer and
    // _defaultGlassMaterial are left out and stay unknown to reflection.
    BOOST_DESCRIBE_CLASS(GlassDO, (DamageableObject),
                         (BrokenGlassMaterial, ShardsParticles, GlassMaterialIndex,
                          SoundShardsType),
                         (), ())
};

}  // namespace Zelvic
