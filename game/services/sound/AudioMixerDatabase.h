#pragma once

#include "engine/assets/AssetRef.h"
#include "engine/assets/DataAsset.h"
#include "engine/audio/AudioMixer.h"
#include "game/terms/SoundType.h"

namespace Orvane {

/// A volume of the mixer, and the name by which it is set.
struct AudioMixerGroupData {
    Engine::Share<Engine::AudioMixerGroup> AudioMixerGroup;
    std::string AudioMixerGroupVolumeKey;
};

/// Finds the volume of a type of sound for what is authored.
class AudioMixerDatabase : public Engine::DataAsset {
public:
    /// Fails when the mixer has no such group.
    Engine::Task<AudioMixerGroupData> Get(Utils::Sound::SoundType type);

private:
    Engine::AssetRef<DataAsset> _audioMixerReference;

    BOOST_DESCRIBE_CLASS(AudioMixerDatabase, (DataAsset), (), (), (_audioMixerReference))
};

}  // namespace Orvane
