#pragma once

#include "engine/assets/Picture.h"

namespace Engine {

/// Half as wide and high: each pixel is the middle of four.
PictureFile HalfOf(const PictureFile& picture);

}  // namespace Engine
