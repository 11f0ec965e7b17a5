#pragma once

#include "engine/render/Material.h"

namespace Engine {

/// What particles and trails are made of when they name nothing: soft round spots, and plain white.
const Share<Material>& ParticleMaterial();
const Share<Material>& TrailMaterial();

}  // namespace Engine
