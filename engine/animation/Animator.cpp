/*
 * Works out which states an AnimatorController's layers show on an object and writes the mixed
 * pose. Two frame callbacks walk one shared list of working animators, one in physics steps and
 * one for the rest. An update first moves the layers on, then clears triggers, and only then mixes
 * clips. Layers and parameter values match the controller's own vectors by index, so Restart
 * rebuilds them when the controller changes. Play only leaves a request, which the next update
 * takes up.
 */
#include "engine/animation/Animator.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/animation/Working.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(Animator);

constexpr int AnimatorsPlace = 10;  // after tweens, so that a clip wins over them

LinkedList<Animator>& Working() {
    // Never destroyed, so an animator that goes away while the program exits still has a list to
    // unlink from.
    static auto& working = *new LinkedList<Animator>();
    return working;
}

void AdvanceAll(bool inPhysics) {
    ForEachWorking(Working(), [&](Animator& animator) {
        if ((animator.Clock == AnimatorClock::Physics) != inPhysics) return;
        animator.Update(MovementTime(animator.Clock == AnimatorClock::Unscaled));
    });
}

const bool run =
    AddToFrame(FramePhase::Animation, {"Animators", [] { AdvanceAll(false); }}, AnimatorsPlace) &&
    AddToFrame(FramePhase::PhysicsAnimation, {"Animators", [] { AdvanceAll(true); }},
               AnimatorsPlace);

}  // namespace

void Animator::OnEnabled() {
    Working().Add(*this);
    if (!_wasSwitchedOff || _layers.empty()) Restart();
    _wasSwitchedOff = false;
}

void Animator::OnDisabled() {
    Unlink();
    // Only a component that is itself switched off goes on from where it was.
    _wasSwitchedOff = GetObject().IsActiveInScene();
}

void Animator::SetController(Share<AnimatorController> controller) {
    _controller = std::move(controller);
    Restart();
}

// Drops all play state and parameter values but keeps the replaced clips. Now has state -1 until
// the first update picks Start.
void Animator::Restart() {
    _mixer.Bind(GetObject());
    _layers.clear();
    _parameters.clear();
    if (!_controller) return;
    // For a start state that this layer lacks, max turns -1 into 0, the first state. The warning
    // below comes only when no layer has it.
    for (const AnimatorLayer& source : _controller->Layers)
        _layers.push_back(
            {.Start = std::max(source.FindState(StartState), 0), .Weight = source.Weight});
    if (!StartState.empty() && !HasState(StartState)) WarnOfMissing("state", StartState);
    for (const AnimatorParameter& parameter : _controller->Parameters)
        _parameters.push_back(parameter.Start);
}

// Erasing first keeps at most one entry for a name, and an empty clip just brings back the
// controller's own.
void Animator::ReplaceClip(std::string name, Share<AnimationClip> clip) {
    std::erase_if(_replaced, [&](const auto& replaced) { return replaced.first == name; });
    if (clip) _replaced.emplace_back(std::move(name), std::move(clip));
}

void Animator::Play(NameId state, int layer, float time) {
    if (!IsWorking()) return;
    bool isKnown = false;
    for (std::size_t i = 0; i < _layers.size(); ++i) {
        if (layer != EveryLayer && layer != static_cast<int>(i)) continue;
        const int found = _controller->Layers[i].FindState(state);
        if (found < 0) continue;
        _layers[i].Next = {found, time};
        isKnown = true;
    }
    if (!isKnown) WarnOfMissing("state", state);
}

void Animator::WarnOfMissing(std::string_view kind, const NameId& id) const {
    const std::string name = id.Text.empty() ? std::to_string(id.Value) : std::string(id.Text);
    Log::Warning(fmt::format("{}: its animator has no {} \"{}\"", GetObject().Path(), kind, name));
}

void Animator::Update(float seconds) {
    if (!IsWorking() || !_controller) return;
    const Share<Animator> self(this);
    _keepsTriggers = false;
    for (std::size_t i = 0; i < _layers.size(); ++i)
        Advance(i, seconds * Speed);
    // After the loop, not within it, so that one trigger can start a transition in several layers.
    SpendTriggers();

    _mixer.BeginPose();
    for (std::size_t i = 0; i < _layers.size(); ++i) {
        const AnimatorLayer& source = _controller->Layers[i];
        const Layer& layer = _layers[i];
        const float weight = i == 0 ? 1 : layer.Weight;
        if (layer.Now.State < 0 || weight <= 0) continue;
        // Before has a state only when Blend is above 0, so this never divides by zero. With 0.05
        // of 0.2 seconds blended, the new state counts 0.25 and the old one 0.75.
        const float arrived = layer.Before.State < 0 ? 1 : layer.Blended / layer.Blend;
        if (arrived < 1) Mix(source, layer.Before, 1 - arrived);
        Mix(source, layer.Now, arrived);
        _mixer.EndLayer(weight);
    }
    _mixer.WritePose();
}

void Animator::Advance(std::size_t index, float seconds) {
    const AnimatorLayer& source = _controller->Layers[index];
    Layer& layer = _layers[index];
    if (source.States.empty()) return;
    // A played state takes its time as given, without this update's seconds, and cuts off a
    // running blend.
    if (layer.Next || layer.Now.State < 0) {
        layer.Now = layer.Next.value_or(Playing{layer.Start, 0});
        layer.Next.reset();
        layer.Before = {};
    } else {
        Advance(source, layer.Now, seconds);
    }

    if (layer.Before.State >= 0) {
        Advance(source, layer.Before, seconds);
        // Counts without sign, so that a blend also ends while a negative Speed plays backwards.
        layer.Blended += std::abs(seconds);
        if (layer.Blended < layer.Blend) {
            // No transition is tried during a blend, so triggers have to outlive this update or
            // they would be lost.
            _keepsTriggers = true;
            return;
        }
        layer.Before = {};
    }
    // The first transition that is ready wins. One that still waits for its time keeps the
    // triggers but doesn't block those after it.
    for (const AnimatorTransition& transition : source.Transitions) {
        const Readiness readiness = Check(transition, layer);
        if (readiness == Readiness::Later) _keepsTriggers = true;
        if (readiness == Readiness::Now) return Follow(transition, layer);
    }
}

void Animator::Advance(const AnimatorLayer& source, Playing& playing, float seconds) const {
    const AnimatorState& state = source.States[static_cast<std::size_t>(playing.State)];
    // Time counts in lengths: half a second of a 2 second state at speed 1 adds 0.25. A state
    // without length is at its end at once.
    const float length = Length(state);
    playing.Time =
        length > 0 ? playing.Time + static_cast<double>(seconds * state.Speed / length) : 1;
    if (!state.IsLooping) playing.Time = std::clamp(playing.Time, 0.0, 1.0);
}

Animator::Readiness Animator::Check(const AnimatorTransition& transition,
                                    const Layer& layer) const {
    // A transition from anywhere doesn't lead into the state that already runs, or it would
    // restart it at every update while its conditions hold. One that names its From may.
    const bool leadsOn = transition.From == AnimatorTransition::Any
                             ? transition.To != layer.Now.State
                             : transition.From == layer.Now.State;
    if (!leadsOn) return Readiness::No;
    for (const AnimatorCondition& condition : transition.When) {
        const float value = _parameters[static_cast<std::size_t>(condition.Parameter)];
        bool isMet = false;
        switch (condition.Needs) {
            case AnimatorCondition::Test::Is:
                isMet = value != 0;
                break;
            case AnimatorCondition::Test::IsNot:
                isMet = value == 0;
                break;
            case AnimatorCondition::Test::Above:
                isMet = value > condition.Limit;
                break;
            case AnimatorCondition::Test::Below:
                isMet = value < condition.Limit;
                break;
        }
        if (!isMet) return Readiness::No;
    }
    // All conditions are met here, and only the time is left. A loop counts on, so an After of 1.5
    // means halfway through its second run.
    return layer.Now.Time >= static_cast<double>(transition.After) ? Readiness::Now
                                                                   : Readiness::Later;
}

void Animator::Follow(const AnimatorTransition& transition, Layer& layer) {
    for (const AnimatorCondition& condition : transition.When)
        if (condition.Needs == AnimatorCondition::Test::Is) _spent.push_back(condition.Parameter);
    // Has to come before Now is overwritten. A Blend of 0 leaves Before without a state, which
    // makes a cut.
    layer.Before = transition.Blend > 0 ? layer.Now : Playing{};
    layer.Now = {transition.To, 0};
    layer.Blended = 0;
    layer.Blend = transition.Blend;
}

// Spent triggers go back to 0 even while another layer blends. Unspent ones stay only if some
// layer blends or has a transition waiting for its time.
void Animator::SpendTriggers() {
    for (std::size_t i = 0; i < _parameters.size(); ++i) {
        if (_controller->Parameters[i].Holds != AnimatorParameter::Kind::Trigger) continue;
        const bool isSpent =
            std::find(_spent.begin(), _spent.end(), static_cast<int>(i)) != _spent.end();
        if (isSpent || !_keepsTriggers) _parameters[i] = 0;
    }
    _spent.clear();
}

// Each clip counts as far as the blend's point lies from all others: evenly between two neighbours
// on a line, and as smoothly between any number on a plane.
const std::vector<float>& Animator::PartWeights(const AnimatorState& state) const {
    // The result is one shared buffer that the next call overwrites, so use it up before asking
    // for another state's weights.
    _weights.assign(state.Parts.size(), 1);
    if (state.Parts.size() < 2) return _weights;
    const auto number = [&](int place) {
        return place < 0 ? 0 : _parameters[static_cast<std::size_t>(place)];
    };
    const Vector2 point{number(state.BlendX), number(state.BlendY)};
    float sum = 0;
    for (std::size_t i = 0; i < state.Parts.size(); ++i) {
        for (std::size_t other = 0; other < state.Parts.size(); ++other) {
            const Vector2 way = state.Parts[other].At - state.Parts[i].At;
            const float square = Dot(way, way);
            if (square <= 0) continue;
            // Falls from 1 at this clip to 0 at the other, and the smallest value counts. With
            // clips at 0, 2 and 4 and the point at 1, the weights are 0.5, 0.5 and 0.
            const float left = 1 - Dot(point - state.Parts[i].At, way) / square;
            _weights[i] = std::min(_weights[i], std::clamp(left, 0.0f, 1.0f));
        }
        sum += _weights[i];
    }
    for (float& weight : _weights)
        weight = sum > 0 ? weight / sum : 1.0f / static_cast<float>(_weights.size());
    return _weights;
}

// The weighted mean: clips of 1 and 2 seconds at even weights give 1.5. A changing blend thus
// alters the pace, not the place within the run.
float Animator::Length(const AnimatorState& state) const {
    if (state.Parts.size() == 1) return Shown(state.Parts[0].Clip)->Length;
    const std::vector<float>& weights = PartWeights(state);
    float length = 0;
    for (std::size_t i = 0; i < weights.size(); ++i)
        length += Shown(state.Parts[i].Clip)->Length * weights[i];
    return length;
}

void Animator::Mix(const AnimatorLayer& source, const Playing& playing, float weight) {
    const AnimatorState& state = source.States[static_cast<std::size_t>(playing.State)];
    // Floor also suits loops that run backwards: -0.25 becomes 0.75.
    const double share = state.IsLooping ? playing.Time - std::floor(playing.Time) : playing.Time;
    const std::vector<float>& weights = PartWeights(state);
    for (std::size_t i = 0; i < weights.size(); ++i) {
        const Share<AnimationClip>& clip = Shown(state.Parts[i].Clip);
        // Clips are read at the same share of their own lengths and so stay in step: at 0.25, one
        // of 0.8 seconds is read at 0.2 and one of 1.2 at 0.3.
        _mixer.Add(clip, static_cast<float>(share) * clip->Length, weights[i] * weight);
    }
}

// Needs a clip that isn't null. The reference may point into _replaced, so don't keep it across
// ReplaceClip.
const Share<AnimationClip>& Animator::Shown(const Share<AnimationClip>& clip) const {
    for (const auto& [name, replacement] : _replaced)
        if (name == clip->Name) return replacement;
    return clip;
}

void Animator::ShowPose(const Share<AnimationClip>& clip, float seconds) {
    if (!clip) return;
    ClipMixer pose;
    pose.Bind(GetObject());
    pose.BeginPose();
    pose.Add(clip, seconds, 1);
    pose.EndLayer(1);
    pose.WritePose();
}

void Animator::Set(NameId parameter, float value) {
    if (!IsWorking() || !_controller) return;
    const int found = _controller->FindParameter(parameter);
    if (found < 0) return WarnOfMissing("parameter", parameter);
    _parameters[static_cast<std::size_t>(found)] = value;
}

float Animator::Number(NameId parameter) const {
    const int found = _controller ? _controller->FindParameter(parameter) : -1;
    // An unknown name gives 0 without a warning. The values are also empty until Restart has run,
    // even if a controller is set.
    return found >= 0 && !_parameters.empty() ? _parameters[static_cast<std::size_t>(found)] : 0;
}

float Animator::LayerWeight(int layer) const {
    return layer >= 0 && layer < LayerCount() ? _layers[static_cast<std::size_t>(layer)].Weight : 0;
}

void Animator::SetLayerWeight(int layer, float weight) {
    if (layer >= 0 && layer < LayerCount())
        _layers[static_cast<std::size_t>(layer)].Weight = std::clamp(weight, 0.0f, 1.0f);
}

AnimatorStateInfo Animator::CurrentState(int layer) const {
    if (layer < 0 || layer >= LayerCount()) return {};
    const AnimatorLayer& source = _controller->Layers[static_cast<std::size_t>(layer)];
    if (source.States.empty()) return {};
    const Layer& run = _layers[static_cast<std::size_t>(layer)];
    const Playing& now = run.Now;
    // Before the first update Now has no state yet, so Start stands in for it.
    const int current = now.State >= 0 ? now.State : run.Start;
    const AnimatorState& state = source.States[static_cast<std::size_t>(current)];
    return {state.Id, static_cast<float>(now.Time), Length(state), state.Speed, state.IsLooping};
}

bool Animator::HasState(NameId state) const {
    return _controller &&
           std::any_of(_controller->Layers.begin(), _controller->Layers.end(),
                       [&](const AnimatorLayer& layer) { return layer.FindState(state) >= 0; });
}

// Compares clips after replacement, so two that are replaced by the same one are listed once.
std::vector<Share<AnimationClip>> Animator::Clips() const {
    std::vector<Share<AnimationClip>> clips;
    if (!_controller) return clips;
    for (const AnimatorLayer& layer : _controller->Layers)
        for (const AnimatorState& state : layer.States)
            for (const AnimatorState::Part& part : state.Parts)
                if (std::find(clips.begin(), clips.end(), Shown(part.Clip)) == clips.end())
                    clips.push_back(Shown(part.Clip));
    return clips;
}

}  // namespace Engine
