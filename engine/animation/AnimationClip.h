#pragma once

#include <string>
#include <vector>

#include "engine/animation/AnimatedProperty.h"
#include "engine/animation/Ease.h"
#include "engine/base/Json.h"
#include "engine/base/Share.h"

namespace Engine {

/// How one property of one object goes through a clip.
struct ClipTrack {
    /// From the animator's object. Bones are found by their name, anywhere below it.
    std::string Path;
    bool IsBone = false;
    const AnimatedProperty* Property = nullptr;

    std::vector<float> Times;          // seconds, in order; at least one
    std::vector<float> Numbers;        // as many a key as the property has
    std::vector<Share<Asset>> Assets;  // in place of numbers
    Easing Ease = Engine::Ease::Linear;
    bool IsStepped = false;

    void At(float time, float* numbers) const;
    const Share<Asset>& AssetAt(float time) const;

private:
    std::size_t KeyBefore(float time) const;
};

/// A recorded movement of an object and what lies below it. Files write it as the properties that
/// it moves, each as a value or as values by time in seconds:
///
///     { "CanvasGroup.BlocksTouches": true,
///       "CanvasGroup.Opacity": { "0": 0, "0.15": 1 },
///       "Panel/scale": { "0": 0.9, "0.25": 1, "Ease": "OutBack" } }
///
/// A clip of a model is named by the model's address and its own name: "models/rider/Rider#Ride".
class AnimationClip : public Counted {
public:
    std::string Name;
    float Length = 0;  // seconds
    std::vector<ClipTrack> Tracks;

    /// Reads the movements among the members; false for a member that is none.
    static bool IsTrack(std::string_view member);
    /// Throws when the value can't be read as what the property needs.
    void AddTrack(std::string_view member, const JsonValue& value, JsonReader& reader);

    /// None, and a line in the log, when the model or the clip is missing.
    static Share<AnimationClip> OfModel(std::string_view address);
};

/// A clip of a model by address, or one that is written out in place.
template <>
struct JsonForm<Share<AnimationClip>> {
    static void Read(Share<AnimationClip>& target, const JsonValue& value, JsonReader& reader);
    static void Write(const Share<AnimationClip>& value, JsonWriter& writer);
};

}  // namespace Engine
