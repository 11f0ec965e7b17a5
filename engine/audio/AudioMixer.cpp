/*
 * Turns a flat list of names and parents into a tree of volume groups, and a group's decibels into
 * the factor that scales a sound. OnRead builds the groups in list order, for a mixer made in code
 * as for one read from a file. Each group holds its parent, so Gain can climb from any group to
 * the top. In JSON a group is written as its address, and reading finds the mixer first, then the
 * group in it.
 */
#include "engine/audio/AudioMixer.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/assets/RegisterData.h"
#include "engine/base/Error.h"
#include "engine/base/JsonParse.h"

namespace Engine {

REGISTER_DATA(AudioMixer);

void AudioMixerGroup::SetDecibels(float decibels) {
    _decibels = std::clamp(decibels, SilentDecibels, 0.0f);
}

float AudioMixerGroup::Gain() const {
    float sum = 0;
    for (const AudioMixerGroup* group = this; group; group = group->_parent.Get()) {
        // One silent group silences all below it. Without this, the sum would still leave a faint
        // rest: -80 dB is a factor of 0.0001.
        if (group->_decibels <= SilentDecibels) return 0;
        sum += group->_decibels;
    }
    // Decibels add where factors multiply: -6 here and -14 above make -20, a factor of 0.1.
    return std::pow(10.0f, sum / 20);
}

AudioMixer::AudioMixer(std::vector<AudioMixerEntry> tree) : _tree(std::move(tree)) {
    OnRead();
}

void AudioMixer::OnRead() {
    for (const auto& [name, parentName] : _tree) {
        const Share<AudioMixerGroup> parent = FindGroup(parentName);
        // Only groups already built can be found, so a parent listed after its child is an error,
        // as is a misspelt one.
        if (!parent && !parentName.empty())
            throw Error(fmt::format("mixer group {}: no group {} before it", name, parentName));
        _groups.push_back(MakeShare<AudioMixerGroup>(name, Address() + "/" + name, parent));
    }
}

Share<AudioMixerGroup> AudioMixer::FindGroup(std::string_view name) const {
    const auto found = std::ranges::find(_groups, name, &AudioMixerGroup::Name);
    return found == _groups.end() ? nullptr : *found;
}

bool AudioMixer::SetFloat(std::string_view parameter, float decibels) {
    constexpr std::string_view Suffix = "Volume";
    // "MusicVolume" sets the group "Music".
    if (!parameter.ends_with(Suffix)) return false;
    const auto group = FindGroup(parameter.substr(0, parameter.size() - Suffix.size()));
    if (group) group->SetDecibels(decibels);
    return bool(group);
}

void JsonForm<Share<AudioMixerGroup>>::Read(Share<AudioMixerGroup>& target, const JsonValue& value,
                                            JsonReader& reader) {
    target = nullptr;
    if (value.is_null()) return;
    if (!value.is_string()) reader.Fail("a mixer group's address", value);
    const std::string_view address = value.get_string();
    // Without a slash the whole text is the mixer's address and the group's name is empty.
    const std::size_t slash = std::min(address.rfind('/'), address.size());
    const auto data = Assets::Get<DataAsset>(address.substr(0, slash));
    if (const auto* mixer = dynamic_cast<const AudioMixer*>(data.Get()))
        target = mixer->FindGroup(address.substr(std::min(slash + 1, address.size())));
    if (!target) reader.Fail("a mixer group's address, like \"Mixer/Music\"", value);
}

void JsonForm<Share<AudioMixerGroup>>::Write(const Share<AudioMixerGroup>& value,
                                             JsonWriter& writer) {
    if (!value) return writer.Null();
    writer.Write(std::string_view(value->Address()));
}

}  // namespace Engine
