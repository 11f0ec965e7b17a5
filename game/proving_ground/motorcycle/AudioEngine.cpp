/*
 * Sets the volume and pitch of the engine's sounds each frame from the motorcycle's rpm and
 * throttle. ShiftDown runs beside this as a routine and shares _isDownGear with it, which keeps
 * OnFrame from overwriting the raised volume while the gear sound plays, unless there is throttle.
 */
#include "game/proving_ground/motorcycle/AudioEngine.h"

#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"
#include "game/proving_ground/motorcycle/MotorcycleController.h"

namespace Orvane::Vehicle {

REGISTER_COMPONENT(AudioEngine);

namespace {

constexpr float RollingLoss = 0.2f;  // of the volume, without throttle
constexpr float DownGearVolume = 0.7f;
constexpr float DownGearSeconds = 0.2f;

}  // namespace

void AudioEngine::OnStarted() {
    _motorcycle = GetObject().GetAbove<MotorcycleController>();
}

void AudioEngine::OnFrame() {
    const float rpm = _motorcycle->EngineRpm();
    const bool isPulling = _motorcycle->Acceleration() > 0;
    Idle->Volume = Utils::Clamp(IdleVolume.At(rpm));
    MidOff->Volume = isPulling ? 0 : Utils::Clamp(MidOffVolume.At(rpm));
    if (isPulling) {
        MidOn->Volume = Utils::Clamp(MidOnVolume.At(rpm));
    } else if (!_isDownGear) {
        // A curve value of 0.9 becomes 0.7, and 0.1 is clamped to 0.
        MidOn->Volume = Utils::Clamp(MidOnVolume.At(rpm) - RollingLoss);
    }
    const float share = Utils::ShareOf(rpm, _motorcycle->MaxEngineRpm);
    // At a share of 0.5 the pitches are 0.3 + 0.6 = 0.9 and 0.5 + 0.25 = 0.75.
    MidOn->Pitch = 0.3f + 1.2f * share;
    MidOff->Pitch = 0.5f + 0.5f * share;
}

Engine::Routine AudioEngine::ShiftDown() {
    co_await Engine::NextFrame();
    _isDownGear = true;
    MidOn->Volume = DownGearVolume;
    MidOn->PlayOnce(DownGear);
    co_await Engine::GameDelay(DownGearSeconds);
    _isDownGear = false;
    MidOn->Volume = DownGearVolume;
}

}  // namespace Orvane::Vehicle
