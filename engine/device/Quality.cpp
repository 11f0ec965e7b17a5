/*
 * Changes the quality level; listeners of Changed already find the new one in Level.
 */
#include "engine/device/Quality.h"

#include <utility>

namespace Engine {

void Quality::SetLevel(int level) {
    if (level < 0 || level >= static_cast<int>(Names.size())) return;
    if (std::exchange(_level, level) != level) Changed.Raise(level);
}

}  // namespace Engine
