/*
 * Keeps up, step by step, how fast a sound's place moves and how far its clip has run. Both depend
 * on the time passed in.
 */
#include "engine/audio/Voice.h"

#include <cmath>

namespace Engine {
namespace {

constexpr float FastestMovement = 200;  // metres a second; more is a jump
constexpr float SettleSeconds = 0.1f;   // evens out what frames of unequal length do to the pitch

}  // namespace

void HeardMotion::Follow(Vector3 position, float gameSeconds) {
    if (gameSeconds <= 0) return;
    const Vector3 velocity = (position - _position) / gameSeconds;
    _position = position;
    // The first call measures from no real place, so it counts as a jump. A jump moves the place
    // but keeps the old velocity.
    const bool isJump = !_isKnown || velocity.SquaredLength() > FastestMovement * FastestMovement;
    _isKnown = true;
    if (isJump) return;
    // The old velocity's weight shrinks with time, not with the number of frames: two steps of
    // 0.01 s leave as much of it as one of 0.02 s, about 82 percent.
    _velocity = Lerp(velocity, _velocity, std::exp(-gameSeconds / SettleSeconds));
}

Voice::Voice(Share<const AudioClip> clip, const VoiceSettings& settings)
    : Settings(settings), _clip(std::move(clip)) {
    static std::uint64_t lastId = 0;
    _id = ++lastId;
}

void Voice::Advance(double seconds, float rate) {
    if (!IsPlaying()) return;
    _offset += seconds * rate;
    const double length = _clip->Length();
    if (_offset < length) return;
    if (Settings.Loops) {
        // Keeps the overshoot, so a loop stays in time: 2.3 s into a clip of 2 s goes on at 0.3 s.
        _offset = std::fmod(_offset, length);
    } else {
        _offset = length;
        _hasEnded = true;
    }
}

}  // namespace Engine
