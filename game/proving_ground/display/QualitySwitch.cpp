/*
 * Steps through the quality levels, saves the choice and shows its name, with the quality's
 * present level as the fallback on start.
 */
#include "game/proving_ground/display/QualitySwitch.h"

#include <fmt/format.h>

#include "engine/base/Preferences.h"
#include "engine/device/Device.h"
#include "engine/scene/Register.h"

namespace Zelvic {

REGISTER_COMPONENT(QualitySwitch);

namespace {

constexpr std::string_view LevelKey = "Quality";

Engine::Quality& TheQuality() {
    return Engine::Device::Current().Quality;
}

}  // namespace

void QualitySwitch::OnStarted() {
    SetLevel(Engine::Preferences::Shared().Integer(LevelKey, TheQuality().Level()));
}

void QualitySwitch::Switch() {
    // Wraps after the last: with three names, level 2 gives (2 + 1) % 3 = 0.
    SetLevel((TheQuality().Level() + 1) % static_cast<int>(Engine::Quality::Names.size()));
    Engine::Preferences::Shared().Set(LevelKey, TheQuality().Level());
}

// One that doesn't exist changes nothing.
void QualitySwitch::SetLevel(int level) {
    TheQuality().SetLevel(level);
    // Read back, since a refused level leaves the old one in force.
    const auto present = static_cast<std::size_t>(TheQuality().Level());
    CurrentFpsText->SetText(fmt::format("Quality: {}", Engine::Quality::Names[present]));
}

}  // namespace Zelvic
