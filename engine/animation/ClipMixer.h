#pragma once

#include <array>
#include <vector>

#include "engine/animation/AnimationClip.h"
#include "engine/base/Ref.h"
#include "engine/scene/Object.h"

namespace Engine {

/// Puts the pose of one figure together from clips and writes it to the objects. What each track
/// moves is looked up when its clip is first mixed in.
class ClipMixer {
public:
    /// Forgets what was looked up, for another figure or one whose objects were exchanged.
    void Bind(Object& root);

    void BeginPose();
    /// Adds to the present layer. The weights of a layer should come to 1.
    void Add(const Share<AnimationClip>& clip, float time, float weight);
    /// Lays the layer over those before it.
    void EndLayer(float weight);
    /// Only what the clips contain. The figure may be switched off by it.
    void WritePose();

private:
    using Numbers = std::array<float, AnimatedProperty::MostNumbers>;

    /// One property of one object.
    struct Channel {
        const AnimatedProperty* Property = nullptr;
        Ref<Referable> Holder;
        Numbers Layer{};   // the sum so far
        float Weight = 0;  // in the present layer
        Numbers Pose{};
        const Share<Asset>* Asset = nullptr;
        bool IsInPose = false;
    };
    struct Binding {
        Share<AnimationClip> Clip;
        std::vector<int> Channels;  // a track each; -1 where its object is missing
    };

    const Binding& BindingOf(const Share<AnimationClip>& clip);
    int ChannelOf(const ClipTrack& track);
    static void Mix(ValueForm form, int count, float* to, const float* from, float share);

    Ref<Object> _root;
    std::vector<Channel> _channels;
    std::vector<Binding> _bindings;
};

}  // namespace Engine
