#pragma once

#include "engine/render/Material.h"

namespace Engine {

/// A round white spot that fades to its edge: what particles are without a picture of their own.
const Share<Material>& SoftDotMaterial();
/// Plain white, for trails.
const Share<Material>& PlainEffectMaterial();

}  // namespace Engine
