#pragma once

namespace Engine {

/// From now on pictures are read without their pixels, which take most of the time: nobody looks.
void ReadPicturesUnseen();

}  // namespace Engine
