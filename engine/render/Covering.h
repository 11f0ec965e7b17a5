#pragma once

#include "engine/render/DrawList.h"

namespace Engine {

/// Whether the lowest thing on a canvas fills the whole screen, so that nothing behind it is seen.
/// Never of one that stands before a camera.
bool HidesAllBehind(const DrawList& canvas, const Matrix4& toClip);

}  // namespace Engine
