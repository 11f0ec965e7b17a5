#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Share.h"

namespace Engine {

/// A volume that many sounds share. It lies in the volume of the group above it.
class AudioMixerGroup : public Counted {
public:
    static constexpr float SilentDecibels = -80;

    AudioMixerGroup(std::string name, Share<AudioMixerGroup> parent)
        : _name(std::move(name)), _parent(std::move(parent)) {}

    const std::string& Name() const { return _name; }
    float Decibels() const { return _decibels; }
    void SetDecibels(float decibels);  // -80 is silent, 0 full
    /// As a factor, with all groups above.
    float Gain() const;

private:
    std::string _name;
    Share<AudioMixerGroup> _parent;
    float _decibels = 0;
};

struct AudioMixerGroupEntry {
    std::string Name;
    std::string Parent;  // stands before this entry; empty at the top
};

/// The tree of volumes. Each group has a parameter in decibels: its name and "Volume".
class AudioMixer {
public:
    /// Throws an Error when a parent is unknown.
    explicit AudioMixer(std::span<const AudioMixerGroupEntry> entries);

    const std::vector<Share<AudioMixerGroup>>& Groups() const { return _groups; }
    /// By its exact name; none when there is no such group.
    Share<AudioMixerGroup> FindGroup(std::string_view name) const;
    /// False when there is no such parameter.
    bool SetFloat(std::string_view parameter, float decibels);

private:
    std::vector<Share<AudioMixerGroup>> _groups;
};

}  // namespace Engine
