#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/DataAsset.h"
#include "engine/base/Json.h"

namespace Engine {

/// A volume that many sounds share. It lies in the volume of the group above it.
class AudioMixerGroup : public Counted {
public:
    static constexpr float SilentDecibels = -80;

    AudioMixerGroup(std::string name, std::string address, Share<AudioMixerGroup> parent)
        : _name(std::move(name)), _address(std::move(address)), _parent(std::move(parent)) {}

    const std::string& Name() const { return _name; }
    /// "Mixer/Engine": its mixer's address and its name, as files write it.
    const std::string& Address() const { return _address; }

    float Decibels() const { return _decibels; }
    void SetDecibels(float decibels);  // -80 is silent, 0 full
    /// As a factor, with all groups above.
    float Gain() const;

private:
    std::string _name;
    std::string _address;
    Share<AudioMixerGroup> _parent;
    float _decibels = 0;
};

struct AudioMixerEntry {
    std::string Name;
    std::string Parent;  // stands before this entry; empty at the top

    BOOST_DESCRIBE_CLASS(AudioMixerEntry, (), (Name, Parent), (), ())
};

/// The tree of volumes. Each group has a parameter in decibels: its name and "Volume".
class AudioMixer : public DataAsset {
public:
    AudioMixer() = default;
    explicit AudioMixer(std::vector<AudioMixerEntry> tree);

    const std::vector<Share<AudioMixerGroup>>& Groups() const { return _groups; }
    /// By its exact name; none when there is no such group.
    Share<AudioMixerGroup> FindGroup(std::string_view name) const;
    /// False when there is no such parameter.
    bool SetFloat(std::string_view parameter, float decibels);

    void OnRead() override;

private:
    std::vector<AudioMixerEntry> _tree;
    std::vector<Share<AudioMixerGroup>> _groups;

    BOOST_DESCRIBE_CLASS(AudioMixer, (DataAsset), (), (), (_tree))
};

/// In files, a group is its address.
template <>
struct JsonForm<Share<AudioMixerGroup>> {
    static void Read(Share<AudioMixerGroup>& target, const JsonValue& value, JsonReader& reader);
    static void Write(const Share<AudioMixerGroup>& value, JsonWriter& writer);
};

}  // namespace Engine
