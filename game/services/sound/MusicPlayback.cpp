/*
 * Starts, fades and stops music on two sources: a new track comes in on the secondary one while
 * the current one dies away, and the two swap roles once the fades have ended. Play and Stop first
 * cancel the fades under way through TakeOver, and each fade checks its token every frame, so a
 * superseded call stops changing the volumes.
 */
#include "game/services/sound/MusicPlayback.h"

#include <algorithm>

#include "engine/base/Join.h"
#include "engine/base/Time.h"
#include "engine/base/Waits.h"

namespace Orvane::Sound {

using namespace Engine;

CancellationToken MusicPlayback::TakeOver() {
    _fades.Cancel();
    _fades = CancellationSource();
    return _fades.Token();
}

Task<> MusicPlayback::Play(Share<AudioClip> clip, float volume, float fadeDuration,
                           bool crossFade) {
    const CancellationToken token = TakeOver();
    if (!crossFade) {
        // Fading out and fading in share the time: 1 s becomes 0.5 s for each.
        fadeDuration /= 2;
        co_await FadeOut(fadeDuration, token);
        if (token.IsCancelled()) co_return;
    }
    if (!_secondary) co_return;
    _secondary->Clip = clip;
    _secondary->Volume = 0;
    _secondary->Play();
    std::vector<Task<>> fades = {Fade(_secondary, 0, volume, fadeDuration, token)};
    if (_current && _current->IsPlaying())
        fades.push_back(Fade(_current, _current->Volume, 0, fadeDuration, token));
    co_await AllOf(std::move(fades));
    // A cancelled call must not swap, as the newer one already works with the sources as they
    // stand.
    if (!token.IsCancelled()) std::swap(_current, _secondary);
}

Task<> MusicPlayback::Stop(float fadeDuration) {
    return FadeOut(fadeDuration, TakeOver());
}

Task<> MusicPlayback::FadeOut(float duration, CancellationToken token) {
    std::vector<Task<>> fades;
    // Both, since a crossfade that was cut off may leave two sources sounding.
    for (const Source& source : {_current, _secondary})
        if (source && source->IsPlaying())
            fades.push_back(Fade(source, source->Volume, 0, duration, token));
    co_await AllOf(std::move(fades));
}

void MusicPlayback::Pause(bool isPaused) {
    const bool pauses = isPaused && _current && _current->IsPlaying();
    for (const Source& source : {_current, _secondary})
        if (source) pauses ? source->Pause() : source->Resume();
}

Task<> MusicPlayback::Fade(Source source, float startVolume, float endVolume, float duration,
                           CancellationToken token) {
    if (source) source->Volume = startVolume;
    // A duration of 0 skips the loop, and with it the division, so the end volume is set at once.
    for (float elapsed = 0; elapsed < duration; elapsed += Time::UnscaledFrameTime()) {
        if (!source || token.IsCancelled()) co_return;
        source->Volume = startVolume + (endVolume - startVolume) * (elapsed / duration);
        co_await NextFrame();
    }
    if (!source || token.IsCancelled()) co_return;
    source->Volume = endVolume;
    if (endVolume > 0) co_return;
    source->Stop();
    source->Clip = nullptr;
}

}  // namespace Orvane::Sound
