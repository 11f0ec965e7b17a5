/*
 * Picks each picture by the real time elapsed instead of counting frames, so a slow frame skips
 * pictures and doesn't stretch the whole. Cancelling ends it with an exception, and the object
 * then stays on.
 */
#include "game/ui/effects/SpriteSheetPlayer.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/base/Waits.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Orvane {

using namespace Engine;

REGISTER_COMPONENT(SpriteSheetPlayer);

Task<> SpriteSheetPlayer::PlayAsync(CancellationToken token) {
    constexpr std::chrono::milliseconds LastFrame(1500);
    // Also keeps the division for the frame index from meeting a zero.
    if (_frames.empty() || _duration <= 0) co_return;
    const int last = static_cast<int>(_frames.size()) - 1;
    const float frameDuration = _duration / static_cast<float>(_frames.size());
    // The game loads behind it, also while it stands still because the player has left it.
    const double start = Time::RealTime();
    for (float elapsed = 0; elapsed < _duration; elapsed = float(Time::RealTime() - start)) {
        token.ThrowIfCancelled();
        if (_image)
            _image->Sprite = _frames[std::min(static_cast<int>(elapsed / frameDuration), last)];
        co_await NextFrame();
    }
    co_await Delay(LastFrame, token);
    if (IsAlive()) GetObject().SetActive(false);
}

}  // namespace Orvane
