#pragma once

#include "engine/animation/CameraDirector.h"
#include "engine/animation/ClipMixer.h"
#include "engine/animation/Played.h"
#include "engine/assets/Event.h"

namespace Engine {

/// What a timeline does with one thing.
enum class TimelineTrackType {
    Camera,      // shows virtual cameras, whatever their priorities; where two clips overlap, they
                 // blend
    Clip,        // plays clips on an object
    Activation,  // an object is active during the clips and at no other time
};
BOOST_DESCRIBE_ENUM(TimelineTrackType, Camera, Clip, Activation)

struct TimelineClip {
    float Start = 0;   // seconds
    float Length = 0;  // seconds; 0: as long as what it plays
    Ref<RigCamera> Camera;
    Share<AnimationClip> Clip;

    float End() const { return Start + (Length > 0 || !Clip ? Length : Clip->Length); }

    BOOST_DESCRIBE_CLASS(TimelineClip, (), (Start, Length, Camera, Clip), (), ())
};

struct TimelineTrack {
    std::string Name;
    TimelineTrackType Type = TimelineTrackType::Clip;
    Ref<Object> Target;            // of clips and activations
    Ref<CameraDirector> Director;  // none: that of the first camera
    std::vector<TimelineClip> Clips;

    BOOST_DESCRIBE_CLASS(TimelineTrack, (), (Name, Type, Target, Director, Clips), (), ())
};

/// Plays an arranged sequence of cameras, clips and appearances:
///
///     "TimelinePlayer": { "PlaysOnStart": true, "Tracks": [
///         { "Name": "Shots", "Type": "Camera", "Clips": [
///             { "Start": 0, "Length": 4, "Camera": "Front" },
///             { "Start": 3, "Length": 4, "Camera": "Side" } ] },
///         { "Name": "Dolly", "Target": "Front", "Clips": [
///             { "Clip": { "position": { "0": [0, 1, 5], "4": [2, 1, 5] } } } ] } ] }
class TimelinePlayer final : public Played {
public:
    static constexpr std::string_view Optional[] = {"Tracks"};  // each names what it needs

    std::vector<TimelineTrack> Tracks;
    bool PlaysOnStart = false;
    bool IsLooping = false;
    /// It ended or was stopped; not heard from one that wasn't playing.
    Event<> Stopped;

    void Play();
    /// Back to the beginning. Cameras are free again, and activated objects are as they were
    /// before.
    void Stop();
    bool IsPlaying() const { return _isPlaying; }
    float Time() const { return _time; }
    void SetTime(float seconds);
    /// Where the last clip ends.
    float Duration() const;

    void OnStarted() override;
    void OnDisabled() override;

private:
    void Advance() override;
    void Show();
    void ShowCameras(TimelineTrack& track) const;

    std::vector<ClipMixer> _mixers;  // a track each
    std::vector<bool> _wereActive;   // the same, when playing began
    float _time = 0;
    bool _isPlaying = false;

    BOOST_DESCRIBE_CLASS(TimelinePlayer, (Played),
                         (Tracks, PlaysOnStart, IsLooping, Stopped, Play, Stop), (), ())
};

}  // namespace Engine
