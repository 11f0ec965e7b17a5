#pragma once

#include <optional>

#include "engine/animation/AnimatorController.h"
#include "engine/animation/ClipMixer.h"
#include "engine/scene/Component.h"

namespace Engine {

enum class AnimatorClock {
    Game,
    Unscaled,  // goes on while the game's time is slowed or stopped
    Physics,   // a physics step at a time, before the bodies move
};
BOOST_DESCRIBE_ENUM(AnimatorClock, Game, Unscaled, Physics)

/// What a layer plays. While it blends from one state to the next, that is the next one.
struct AnimatorStateInfo {
    NameId Id = 0;
    float Time = 0;    // in lengths: a single run stops at 1, a loop counts on
    float Length = 0;  // seconds at speed 1
    float Speed = 1;
    bool IsLooping = false;
};

/// Moves its object, and what lies below it, by the clips of an AnimatorController. An object that
/// is activated again starts from the beginning. Calls to an animator that isn't working do
/// nothing.
class Animator : public Component, public Link {
public:
    static constexpr int EveryLayer = -1;

    float Speed = 1;
    AnimatorClock Clock = AnimatorClock::Game;
    /// Where it starts; empty: in the first state of each layer.
    std::string StartState;

    const Share<AnimatorController>& Controller() const { return _controller; }
    void SetController(Share<AnimatorController> controller);
    /// For this object alone: plays `clip` wherever the controller plays the clip of this name.
    void ReplaceClip(std::string name, Share<AnimationClip> clip);
    /// After objects below it were exchanged.
    void Rebind() { _mixer.Bind(GetObject()); }

    /// Cuts to a state, at a time in lengths. It is current from the next update on.
    void Play(NameId state, int layer = EveryLayer, float time = 0);
    /// For buttons and other events in files: "/Popup/Animator.PlayState('Open')".
    void PlayState(const std::string& state) { Play(state); }
    void PullTrigger(const std::string& trigger) { SetTrigger(trigger); }
    /// Moves on by hand. With 0 it applies at once what was played.
    void Update(float seconds);
    /// Shows one moment of any clip. It stays as long as nothing else moves the object.
    void ShowPose(const Share<AnimationClip>& clip, float seconds);

    void SetNumber(NameId parameter, float value) { Set(parameter, value); }
    void SetSwitch(NameId parameter, bool isOn) { Set(parameter, isOn ? 1.0f : 0.0f); }
    /// Waits for a running blend, and for an object that was activated in this frame. If no
    /// transition can use it then, it is dropped.
    void SetTrigger(NameId parameter) { Set(parameter, 1); }
    float Number(NameId parameter) const;

    int LayerCount() const { return static_cast<int>(_layers.size()); }
    /// From 0 to 1. The first layer always counts in full.
    float LayerWeight(int layer) const;
    void SetLayerWeight(int layer, float weight);
    /// The start state before the first update; empty for a layer that isn't there.
    AnimatorStateInfo CurrentState(int layer = 0) const;
    bool HasState(NameId state) const;
    /// All that the controller may play here.
    std::vector<Share<AnimationClip>> Clips() const;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Playing {
        int State = -1;
        double Time = 0;
    };
    struct Layer {
        int Start = 0;
        Playing Now;
        Playing Before;  // fades out
        std::optional<Playing> Next;
        float Weight = 1;
        float Blended = 0;  // seconds
        float Blend = 0;
    };
    enum class Readiness { No, Later, Now };

    void Restart();
    void WarnOfMissing(std::string_view kind, const NameId& id) const;
    void Set(NameId parameter, float value);
    void Advance(std::size_t layer, float seconds);
    void Advance(const AnimatorLayer& source, Playing& playing, float seconds) const;
    Readiness Check(const AnimatorTransition& transition, const Layer& layer) const;
    void Follow(const AnimatorTransition& transition, Layer& layer);
    void SpendTriggers();
    void Mix(const AnimatorLayer& source, const Playing& playing, float weight);
    /// How much each clip of a state counts now, in the order of its parts.
    const std::vector<float>& PartWeights(const AnimatorState& state) const;
    float Length(const AnimatorState& state) const;
    const Share<AnimationClip>& Shown(const Share<AnimationClip>& clip) const;

    Share<AnimatorController> _controller;
    ClipMixer _mixer;
    std::vector<Layer> _layers;
    std::vector<float> _parameters;
    std::vector<int> _spent;  // triggers that started something in this update
    std::vector<std::pair<std::string, Share<AnimationClip>>> _replaced;
    mutable std::vector<float> _weights;
    bool _keepsTriggers = false;
    bool _wasSwitchedOff = false;

    BOOST_DESCRIBE_CLASS(Animator, (Component),
                         (Speed, Clock, StartState, Rebind, PlayState, PullTrigger), (),
                         (_controller))
};

}  // namespace Engine
