#pragma once

#include <string>
#include <vector>

#include "engine/animation/AnimationClip.h"
#include "engine/animation/NameId.h"
#include "engine/assets/Asset.h"

namespace Engine {

/// A number, a switch, or a trigger that is spent by the transition it starts.
struct AnimatorParameter {
    enum class Kind { Number, Switch, Trigger };

    std::string Name;
    NameId Id = 0;
    Kind Holds = Kind::Number;
    float Start = 0;
};

struct AnimatorState {
    struct Part {
        Share<AnimationClip> Clip;
        Vector2 At;  // where the blend's numbers must stand for this clip alone
    };

    std::string Name;
    NameId Id = 0;
    std::vector<Part> Parts;  // one, or several that are blended
    int BlendX = -1;          // places of parameters
    int BlendY = -1;
    float Speed = 1;
    bool IsLooping = false;
};

struct AnimatorCondition {
    enum class Test { Is, IsNot, Above, Below };

    int Parameter = 0;
    Test Needs = Test::Is;
    float Limit = 0;
};

struct AnimatorTransition {
    static constexpr int Any = -1;

    int From = Any;
    int To = 0;
    std::vector<AnimatorCondition> When;  // all of them
    float After = 0;                      // share of the state's length that must have passed
    float Blend = 0;                      // seconds
};

/// A state machine of its own. Later layers lie over earlier ones, as far as their weight says.
struct AnimatorLayer {
    std::string Name;
    float Weight = 1;
    std::vector<AnimatorState> States;  // the first one is where it starts
    std::vector<AnimatorTransition> Transitions;

    int FindState(const NameId& id) const;
};

/// Which clips an animator plays, and when. One serves any number of objects. A popup's is
///
///     { "States": {
///         "Closed": { "CanvasGroup.Opacity": 0, "CanvasGroup.BlocksTouches": false },
///         "Open":   { "CanvasGroup.Opacity": { "0": 0, "0.15": 1 },
///                     "CanvasGroup.BlocksTouches": true },
///         "Close":  { "CanvasGroup.Opacity": { "0": 1, "0.15": 0 },
///                     "CanvasGroup.BlocksTouches": false } },
///       "Triggers": { "Open": "Open", "Close": "Close" } }
///
/// A state is a clip written out in place, as AnimationClip.h shows, or one or several clips of
/// models. It may say "Loops": true, "Speed": 2 and a "Length" in seconds. "Triggers" name the
/// states that they start, from any other state. What is less simple stands under "Parameters" and
/// "Transitions":
///
///     { "Parameters": { "Speed": 0, "Lean": 0, "Go": "Trigger", "Sits": true },
///       "States": {
///         "Grid": { "Clip": "models/rider/Rider#Grid", "Loops": true },
///         "Ride": { "Blend": ["Lean"], "Loops": true, "Clips": [
///             { "At": [-1], "Clip": "models/rider/Rider#LeanLeft" },
///             { "At": [0], "Clip": "models/rider/Rider#Ride" },
///             { "At": [1], "Clip": "models/rider/Rider#LeanRight" } ] } },
///       "Transitions": [
///         { "From": "Grid", "To": "Ride", "When": ["Go", "Speed > 3", "!Sits"], "Blend": 0.2 },
///         { "From": "Ride", "To": "Grid", "After": 1 } ],
///       "Layers": [ { "Name": "Head", "Weight": 0, "States": { } } ] }
class AnimatorController : public Asset {
public:
    static constexpr std::string_view Kind = "Animator";

    std::vector<AnimatorParameter> Parameters;
    std::vector<AnimatorLayer> Layers;  // at least one

    int FindParameter(const NameId& id) const;

    /// What is wrong is logged with the source's name, and the rest is read.
    static Share<AnimatorController> Read(const JsonValue& content, const std::string& source);
};

}  // namespace Engine
