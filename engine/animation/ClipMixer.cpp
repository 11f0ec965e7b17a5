/*
 * Builds a pose in a fixed order: `BeginPose`, then for each layer its `Add` calls and one
 * `EndLayer`, and `WritePose` last. Tracks of different clips that move the same property of the
 * same holder share a channel, where their weighted numbers add up. `EndLayer` turns that sum into
 * a mean and lays it over the pose of earlier layers; the objects are written to only at the end.
 * Bindings hold places in the list of channels, so the two are cleared together.
 */
#include "engine/animation/ClipMixer.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"

namespace Engine {
namespace {

// Opposite signs are the same rotation, yet cancel each other in a sum.
float SignFor(const float* a, const float* b) {
    return a[0] * b[0] + a[1] * b[1] + a[2] * b[2] + a[3] * b[3] < 0 ? -1.0f : 1.0f;
}

void Normalize(float* turn) {
    const float square =
        turn[0] * turn[0] + turn[1] * turn[1] + turn[2] * turn[2] + turn[3] * turn[3];
    // A sum that cancelled out to nothing has no direction and is left as it is.
    if (square <= 0) return;
    const float scale = 1 / std::sqrt(square);
    for (int i = 0; i < 4; ++i)
        turn[i] *= scale;
}

}  // namespace

void ClipMixer::Bind(Object& root) {
    _root = &root;
    _channels.clear();
    _bindings.clear();
}

// The reference points into `_bindings` and holds only until another clip is bound.
const ClipMixer::Binding& ClipMixer::BindingOf(const Share<AnimationClip>& clip) {
    for (const Binding& binding : _bindings)
        if (binding.Clip == clip) return binding;
    Binding binding{clip, {}};
    for (const ClipTrack& track : clip->Tracks)
        binding.Channels.push_back(ChannelOf(track));
    _bindings.push_back(std::move(binding));
    return _bindings.back();
}

int ClipMixer::ChannelOf(const ClipTrack& track) {
    Object* object = _root.Get();
    if (!track.Path.empty())
        object = track.IsBone ? object->FindDeep(track.Path) : object->Find(track.Path);
    Referable* holder = object ? track.Property->HolderOn(*object) : nullptr;
    if (!holder) {
        Log::Warning(fmt::format("{}: a clip moves {}{}{}, which is missing", _root->Path(),
                                 track.Path, track.Path.empty() ? "" : "/", track.Property->Name));
        // The -1 is kept in the binding, so the warning comes once for the track and not in every
        // frame, until `Bind` clears it.
        return -1;
    }
    for (std::size_t i = 0; i < _channels.size(); ++i)
        if (_channels[i].Property == track.Property && _channels[i].Holder == holder)
            return static_cast<int>(i);
    _channels.push_back({.Property = track.Property, .Holder = holder});
    return static_cast<int>(_channels.size()) - 1;
}

void ClipMixer::BeginPose() {
    for (Channel& channel : _channels)
        channel.IsInPose = false;
}

void ClipMixer::Add(const Share<AnimationClip>& clip, float time, float weight) {
    if (weight <= 0) return;
    const Binding& binding = BindingOf(clip);
    for (std::size_t i = 0; i < clip->Tracks.size(); ++i) {
        if (binding.Channels[i] < 0) continue;
        const ClipTrack& track = clip->Tracks[i];
        Channel& channel = _channels[static_cast<std::size_t>(binding.Channels[i])];
        if (track.Property->Form == ValueForm::Asset) {
            // Assets and switches can't be added up: the last clip with a weight above 0 decides.
            // The address is used again in `WritePose`, so the asset's place must last until then.
            channel.Asset = &track.AssetAt(time);
            channel.Weight = 1;
            continue;
        }
        Numbers numbers;
        track.At(time, numbers.data());
        if (track.Property->Form == ValueForm::Switch) {
            channel.Layer = numbers;
            channel.Weight = 1;
            continue;
        }
        // A weight of 0 marks the first clip of this layer, so numbers left from the layer before
        // are dropped.
        if (channel.Weight <= 0) channel.Layer = {};
        const bool turns = track.Property->Form == ValueForm::Turn;
        // For the first clip the sum is all zeros, which gives a sign of 1.
        const float share = turns ? weight * SignFor(channel.Layer.data(), numbers.data()) : weight;
        for (int n = 0; n < track.Property->Count; ++n)
            channel.Layer[static_cast<std::size_t>(n)] +=
                numbers[static_cast<std::size_t>(n)] * share;
        channel.Weight += weight;
    }
}

void ClipMixer::EndLayer(float weight) {
    for (Channel& channel : _channels) {
        // The weight is taken out even when the channel is then skipped; otherwise it would count
        // in the next layer.
        const float sum = std::exchange(channel.Weight, 0.0f);
        if (sum <= 0 || weight <= 0 || !channel.Holder) continue;
        const AnimatedProperty& property = *channel.Property;
        // Taken over whole at any layer weight above 0, even at 0.01.
        if (property.Form == ValueForm::Asset || property.Form == ValueForm::Switch) {
            channel.Pose = channel.Layer;
            channel.IsInPose = true;
            continue;
        }

        // Turns need no division, as normalizing removes the scale. Other numbers become a mean:
        // 10 and 20 at 0.25 each sum to 5 + 2.5 = 7.5, and 7.5 / 0.5 = 15.
        if (property.Form == ValueForm::Turn)
            Normalize(channel.Layer.data());
        else if (sum != 1)
            for (float& number : channel.Layer)
                number /= sum;
        // A property that only part of the layer's clips move counts only by their part. With a
        // sum of 0.5 and a layer weight of 1, a 15 over an earlier 5 gives 10. Sums above 1 gain
        // nothing.
        const float share = weight * std::min(sum, 1.0f);
        if (share >= 1) {
            channel.Pose = channel.Layer;
        } else {
            // What no earlier layer has moved fades in from where it is.
            if (!channel.IsInPose) property.Read(*channel.Holder, channel.Pose.data());
            Mix(property.Form, property.Count, channel.Pose.data(), channel.Layer.data(), share);
        }
        channel.IsInPose = true;
    }
}

void ClipMixer::Mix(ValueForm form, int count, float* to, const float* from, float share) {
    const float sign = form == ValueForm::Turn ? SignFor(to, from) : 1;
    for (int i = 0; i < count; ++i)
        to[i] = to[i] * (1 - share) + from[i] * share * sign;
    // A mixture of two unit quaternions is usually shorter than 1, so it is brought back to
    // length.
    if (form == ValueForm::Turn) Normalize(to);
}

void ClipMixer::WritePose() {
    // An object that is switched off takes its animator along, so that comes last.
    for (const bool isSwitching : {false, true}) {
        for (std::size_t i = 0; i < _channels.size(); ++i) {
            const Channel& channel = _channels[i];
            const AnimatedProperty& property = *channel.Property;
            // The holder is asked for right before each write, since an earlier write may have
            // changed what still exists.
            if (!channel.IsInPose || !channel.Holder) continue;
            if ((property.Form == ValueForm::Switch) != isSwitching) continue;
            if (property.Form == ValueForm::Asset) {
                property.WriteAsset(*channel.Holder, *channel.Asset);
            } else {
                property.Write(*channel.Holder, channel.Pose.data());
            }
        }
    }
}

}  // namespace Engine
