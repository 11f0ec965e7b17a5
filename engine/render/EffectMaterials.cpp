/*
 * Makes each default material at first use and hands out that same one ever after, so effects that
 * use it one after another on a layer can share a batch.
 */
#include "engine/render/EffectMaterials.h"

namespace Engine {

const Share<Material>& ParticleMaterial() {
    static const auto& material =
        *new Share<Material>(MakeShare<Material>(Surface::Particle, "Particle"));
    return material;
}

const Share<Material>& TrailMaterial() {
    static const auto& material = *new Share<Material>([] {
        Share<Material> plain = MakeShare<Material>(Surface::Particle, "Trail");
        plain->Set("_Softness", 0.0f);
        return plain;
    }());
    return material;
}

}  // namespace Engine
