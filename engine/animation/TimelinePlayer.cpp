/*
 * Plays tracks of cameras, clips and activations against one clock. Play prepares a mixer and
 * remembers the active state for each track, Advance moves the clock, and Show applies that moment
 * to every track. Stop gives back the cameras and active states. The two vectors share their index
 * with Tracks, so tracks must not be reordered while it plays.
 */
#include "engine/animation/TimelinePlayer.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(TimelinePlayer);

// The end is excluded: of clips from 0 to 4 and 4 to 8, only the second holds time 4.
bool Holds(const TimelineClip& clip, float time) {
    return time >= clip.Start && time < clip.End();
}

// Without a director of its own, the track uses the Rig of its first clip with a camera; null if
// there is none.
CameraDirector* DirectorOf(const TimelineTrack& track) {
    if (track.Director) return track.Director.Get();
    const auto shot = std::ranges::find_if(
        track.Clips, [](const TimelineClip& clip) { return bool(clip.Camera); });
    return shot == track.Clips.end() ? nullptr : CameraDirector::Find(shot->Camera->Rig);
}

}  // namespace

void TimelinePlayer::OnStarted() {
    if (PlaysOnStart) Play();
}

void TimelinePlayer::OnDisabled() {
    // The base unlinks this from the frame's list, so it must still be called.
    Played::OnDisabled();
    Stop();
}

float TimelinePlayer::Duration() const {
    float end = 0;
    for (const TimelineTrack& track : Tracks)
        for (const TimelineClip& clip : track.Clips)
            end = std::max(end, clip.End());
    return end;
}

// Ignored while already playing, which keeps the remembered active states from being overwritten
// by those the timeline has set.
void TimelinePlayer::Play() {
    if (_isPlaying || !IsWorking()) return;
    _isPlaying = true;
    _mixers.assign(Tracks.size(), {});
    _wereActive.clear();
    for (std::size_t i = 0; i < Tracks.size(); ++i) {
        Object* target = Tracks[i].Target.Get();
        _wereActive.push_back(target && target->IsActive());
        if (target) _mixers[i].Bind(*target);
    }
    // Shows the present time, so a SetTime before Play chooses where it begins.
    Show();
}

void TimelinePlayer::Stop() {
    _time = 0;
    if (!_isPlaying) return;
    // Cleared before anything is restored: if SetActive or a listener leads back to Stop, that
    // call returns early.
    _isPlaying = false;
    for (std::size_t i = 0; i < Tracks.size() && i < _wereActive.size(); ++i) {
        TimelineTrack& track = Tracks[i];
        if (track.Type == TimelineTrackType::Camera) {
            if (CameraDirector* director = DirectorOf(track)) director->ReleaseOverride();
        } else if (track.Type == TimelineTrackType::Activation && track.Target) {
            track.Target->SetActive(_wereActive[i]);
        }
    }
    // Raised last, when everything is restored, so a listener may call Play again.
    Stopped.Raise();
}

void TimelinePlayer::SetTime(float seconds) {
    _time = std::clamp(seconds, 0.0f, Duration());
    if (_isPlaying) Show();
}

void TimelinePlayer::Advance() {
    if (!_isPlaying) return;
    _time += Engine::Time::FrameTime();
    const float duration = Duration();
    // Carries the surplus into the next round: 4.1 in a timeline of 4 goes on at 0.1.
    if (_time >= duration && IsLooping && duration > 0) _time = std::fmod(_time, duration);
    if (_time < duration) return Show();
    // What the clips move ends where they end.
    _time = duration;
    // A long frame may have jumped past the end, so the final pose is shown once before stopping.
    Show();
    Stop();
}

void TimelinePlayer::Show() {
    for (std::size_t i = 0; i < Tracks.size() && i < _mixers.size(); ++i) {
        TimelineTrack& track = Tracks[i];
        // Comes before the test for a target, since camera tracks do without one.
        if (track.Type == TimelineTrackType::Camera) {
            ShowCameras(track);
            continue;
        }
        if (!track.Target) continue;
        if (track.Type == TimelineTrackType::Activation) {
            track.Target->SetActive(
                std::any_of(track.Clips.begin(), track.Clips.end(),
                            [&](const TimelineClip& clip) { return Holds(clip, _time); }));
            continue;
        }
        // The last one that has begun; after its end its last moment stays.
        const TimelineClip* last = nullptr;
        // With equal starts the later one in the list wins.
        for (const TimelineClip& clip : track.Clips)
            if (clip.Clip && clip.Start <= _time && (!last || clip.Start >= last->Start))
                last = &clip;
        if (!last) continue;
        _mixers[i].BeginPose();
        // Time within the clip, held at its end: a clip from 1 to 3 is shown at 2 when the
        // timeline is at 5.
        _mixers[i].Add(last->Clip, std::min(_time, last->End()) - last->Start, 1);
        _mixers[i].EndLayer(1);
        _mixers[i].WritePose();
    }
}

void TimelinePlayer::ShowCameras(TimelineTrack& track) const {
    CameraDirector* director = DirectorOf(track);
    if (!director) return;
    const TimelineClip* from = nullptr;
    const TimelineClip* to = nullptr;
    // Finds the clip that started last as `to` and another one that still holds as `from`, in
    // whatever order they are listed.
    for (const TimelineClip& clip : track.Clips) {
        if (!clip.Camera || !Holds(clip, _time)) continue;
        if (!to || clip.Start >= to->Start)
            from = std::exchange(to, &clip);
        else
            from = &clip;
    }
    // In a gap between clips, the director is free to choose by priority again.
    if (!to) return director->ReleaseOverride();
    if (!from) return director->Override(*to->Camera, *to->Camera, 1);
    // The blend lasts as long as the overlap: clips from 0 to 4 and 3 to 7 give (3.5 - 3) / (4 -
    // 3) = 0.5 at 3.5. The divisor is above zero, because `from` ends after the present time and
    // `to` has already started.
    director->Override(*from->Camera, *to->Camera, (_time - to->Start) / (from->End() - to->Start));
}

}  // namespace Engine
