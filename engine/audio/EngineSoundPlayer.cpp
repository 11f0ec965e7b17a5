/*
 * Plays a motor as a set of loops, one voice for each, whose volume and pitch follow its speed and
 * load. OnEnabled starts all voices silent, and Place, called by the stage's Placing signal, sets
 * them anew in each frame from Readings. The voices match the loops by index, so the list of loops
 * must not change while the player is enabled. A change of gear adds a sound of its own over them.
 */
#include "engine/audio/EngineSoundPlayer.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Time.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

constexpr float LoadSeconds = 0.07f;  // the load jumps, its sound swells
constexpr float StallSpeed = 300;     // turns a minute; below it a motor fades out

}  // namespace

REGISTER_COMPONENT(EngineSoundPlayer);

void EngineSoundPlayer::Init(Share<AudioMixerGroup> playerOutput,
                             Share<AudioMixerGroup> opponentOutput) {
    _playerOutput = std::move(playerOutput);
    _opponentOutput = std::move(opponentOutput);
}

void EngineSoundPlayer::Pause() {
    _isPaused = true;
    for (const Share<Voice>& voice : _voices)
        voice->SetPaused(true);
}

void EngineSoundPlayer::Resume() {
    _isPaused = false;
    for (const Share<Voice>& voice : _voices)
        voice->SetPaused(false);
}

void EngineSoundPlayer::OnCreated() {
    // Place divides by a loop's speed and VolumeOf takes logarithms of it, so it must be above 0.
    std::erase_if(_loops, [](const EngineLoop& loop) { return !loop.Clip || loop.Speed <= 0; });
    AudioStage::Main().Placing.Add(*this, &EngineSoundPlayer::Place);
}

// All loops run all the time, heard or not, so that they keep step.
void EngineSoundPlayer::OnEnabled() {
    for (const EngineLoop& loop : _loops)
        _voices.push_back(AudioStage::Main().Play(loop.Clip, {.Volume = 0, .Loops = true}));
    // New voices don't know of a pause that came before them.
    if (_isPaused) Pause();
}

void EngineSoundPlayer::OnDisabled() {
    for (const Share<Voice>& voice : _voices)
        voice->Stop();
    _voices.clear();
}

const Share<AudioMixerGroup>& EngineSoundPlayer::Output() const {
    switch (Kind) {
        case EngineSoundKind::Player:
            return _playerOutput;
        case EngineSoundKind::Opponent:
            return _opponentOutput;
        case EngineSoundKind::Custom:
            break;
    }
    return CustomOutput;
}

void EngineSoundPlayer::Place() {
    if (_voices.empty() || _isPaused) return;
    FollowLoad();

    VoiceSettings settings{
        .Output = Output(),
        .SpatialBlend = SpatialBlend,
        .DopplerLevel = DopplerLevel,
        .FullVolumeDistance = FullVolumeDistance,
        .Position = GetObject().Position(),
    };
    // Keeps the logarithm in VolumeOf finite when the motor is off.
    const float speed = std::max(Readings.Speed, 1.0f);
    // At 150 turns a minute the motor has half its volume. Without a group to go through it is
    // silent, though its loops run on.
    const float volume = settings.Output ? Volume * std::min(speed / StallSpeed, 1.0f) : 0;

    const bool beginsChange = Readings.IsChangingGear && !_wasChangingGear;
    _wasChangingGear = Readings.IsChangingGear;
    // Once for each change, in the frame in which it begins. The voice isn't kept, so later frames
    // don't move it or alter its volume.
    if (beginsChange && _gearChange) {
        settings.Volume = volume;
        AudioStage::Main().Play(_gearChange, settings);
    }

    settings.Loops = true;
    for (std::size_t i = 0; i < _loops.size(); ++i) {
        settings.Volume = volume * VolumeOf(_loops[i], _loops, speed, _heardLoad);
        // A loop recorded at 2000 turns plays at a pitch of 1.5 when the motor does 3000. Loops
        // that blend thus sound equally high.
        settings.Pitch = speed / _loops[i].Speed;
        _voices[i]->Settings = settings;
    }
}

void EngineSoundPlayer::FollowLoad() {
    // The throttle closes for a moment while the gears change.
    const float load = Readings.IsChangingGear ? 0 : std::clamp(Readings.Load, 0.0f, 1.0f);
    // Closes the same share of the gap in the same time at any frame rate: after 0.07 seconds
    // about 63 percent of a jump is done.
    _heardLoad = std::lerp(load, _heardLoad, std::exp(-Time::UnscaledFrameTime() / LoadSeconds));
}

}  // namespace Engine
