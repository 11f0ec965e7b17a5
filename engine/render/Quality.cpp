/*
 * Holds the table of quality levels and the index of the chosen one, which starts at 2, "High".
 */
#include "engine/render/Quality.h"

namespace Engine {
namespace {

constexpr QualityLevel Known[] = {
    {"Low", 0, false, 0.5f, 0.4f},
    {"Medium", 1024, true, 0.8f, 0.7f},
    {"High", 2048, true, 1.0f, 1.0f},
    {"Race Low", 0, false, 0.35f, 0.3f},
    {"Race Medium", 1024, false, 0.7f, 0.6f},
    {"Race High", 2048, true, 1.0f, 1.0f},
};

}  // namespace

int Quality::_index = 2;

std::span<const QualityLevel> Quality::Levels() {
    return Known;
}

// Level() indexes the table without a check of its own, so the bounds are kept here.
void Quality::Select(int index) {
    if (index >= 0 && index < int(Levels().size())) _index = index;
}

}  // namespace Engine
