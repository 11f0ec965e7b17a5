#include "engine/audio/AudioMixer.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/base/Error.h"

namespace Engine {

void AudioMixerGroup::SetDecibels(float decibels) {
    _decibels = std::clamp(decibels, SilentDecibels, 0.0f);
}

float AudioMixerGroup::Gain() const {
    float sum = 0;
    for (const AudioMixerGroup* group = this; group; group = group->_parent.Get()) {
        if (group->_decibels <= SilentDecibels) return 0;
        sum += group->_decibels;
    }
    return std::pow(10.0f, sum / 20);
}

AudioMixer::AudioMixer(std::span<const AudioMixerGroupEntry> entries) {
    for (const auto& [name, parentName] : entries) {
        const Share<AudioMixerGroup> parent = FindGroup(parentName);
        if (!parent && !parentName.empty())
            throw Error(fmt::format("mixer group {}: no group {} above it", name, parentName));
        _groups.push_back(MakeShare<AudioMixerGroup>(name, parent));
    }
}

Share<AudioMixerGroup> AudioMixer::FindGroup(std::string_view name) const {
    const auto found = std::ranges::find(_groups, name, &AudioMixerGroup::Name);
    return found == _groups.end() ? nullptr : *found;
}

bool AudioMixer::SetFloat(std::string_view parameter, float decibels) {
    constexpr std::string_view Suffix = "Volume";
    if (!parameter.ends_with(Suffix)) return false;
    const auto group = FindGroup(parameter.substr(0, parameter.size() - Suffix.size()));
    if (group) group->SetDecibels(decibels);
    return bool(group);
}

}  // namespace Engine
