#pragma once

#include <vector>

#include "engine/assets/Model.h"
#include "engine/render/Material.h"

namespace Engine {

/// The materials of a model as its file describes them, in the file's order. All who ask for the
/// same model get the same ones.
const std::vector<Share<Material>>& MaterialsOf(const Share<Model>& model);

}  // namespace Engine
