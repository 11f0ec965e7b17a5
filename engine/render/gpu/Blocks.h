#pragma once

#include <cstddef>
#include <vector>

#include "engine/assets/Picture.h"

namespace Engine::Gpu {

/// Whether a picture loses nothing that shows on a surface in the world when it is kept in blocks.
bool FitsBlocks(const PictureFile& picture);

/// A picture and its smaller and smaller copies, down to one pixel, in blocks of four by four
/// pixels (DXT1). They take an eighth of the pixels' memory.
std::vector<std::vector<std::byte>> BlocksOf(const PictureFile& picture);

}  // namespace Engine::Gpu
