/*
 * Turns the device's quality level into drawing settings by looking it up in a fixed table at each
 * call, so a new level counts from the next call on.
 */
#include "engine/render/Detail.h"

#include <iterator>

#include "engine/device/Device.h"

namespace Engine {
namespace {

// Also in races.
constexpr Detail High{.ShadowMapSize = 4096,
                      .SmoothsEdges = true,
                      .Anisotropy = 4,
                      .DetailDistance = 1.0f,
                      .ParticleShare = 1.0f};

// The level is the index, so the rows must stand in the order of the quality names; the assertion
// below compares only the counts. Fields left out keep the defaults of Detail.
constexpr Detail Levels[] = {
    {.ShadowMapSize = 0, .SmoothsEdges = false, .DetailDistance = 0.5f, .ParticleShare = 0.4f},
    {.ShadowMapSize = 1024, .SmoothsEdges = true, .DetailDistance = 0.8f, .ParticleShare = 0.7f},
    High,
    // Races
    {.ShadowMapSize = 0, .SmoothsEdges = false, .DetailDistance = 0.35f, .ParticleShare = 0.3f},
    {.ShadowMapSize = 1024, .SmoothsEdges = false, .DetailDistance = 0.7f, .ParticleShare = 0.6f},
    High,
};
static_assert(std::size(Levels) == Quality::Names.size());

}  // namespace

const Detail& Detail::Current() {
    return Levels[Device::Current().Quality.Level()];
}

}  // namespace Engine
