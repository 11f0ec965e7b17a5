/*
 * Sets the device's frame rate to one of two values and shows it; nothing is saved, so a start
 * picks by device again.
 */
#include "game/proving_ground/display/TargetFrameSwitch.h"

#include <fmt/format.h>

#include "engine/device/Device.h"
#include "engine/scene/Register.h"

namespace Zelvic {

REGISTER_COMPONENT(TargetFrameSwitch);

namespace {

constexpr int Usual = 60;
constexpr int Sparing = 30;

}  // namespace

void TargetFrameSwitch::OnStarted() {
    SetRate(Engine::Device::Current().IsMobile ? Sparing : Usual);
}

void TargetFrameSwitch::Switch() {
    // Any rate but 60 goes to 60, so 30 gives 60 and 60 gives 30.
    SetRate(Engine::Device::Current().TargetFrameRate == Usual ? Sparing : Usual);
}

void TargetFrameSwitch::SetRate(int framesPerSecond) {
    Engine::Device::Current().TargetFrameRate = framesPerSecond;
    CurrentFpsText->SetText(fmt::format("Max FPS: {}", framesPerSecond));
}

}  // namespace Zelvic
