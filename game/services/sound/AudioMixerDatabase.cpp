/*
 * Loads the authored mixer on demand and picks the group that bears the name of the sound type.
 */
#include "game/services/sound/AudioMixerDatabase.h"

#include "engine/assets/RegisterData.h"
#include "engine/base/Error.h"
#include "engine/base/Reflection.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane {

REGISTER_DATA(AudioMixerDatabase);

Engine::Task<AudioMixerGroupData> AudioMixerDatabase::Get(Utils::Sound::SoundType type) {
    const auto assets =
        Service::ServiceLocator::Current().Get<AssetLoading::IAssetLoadingService>();
    const auto asset = co_await assets->GetOrLoadAssetAsync(_audioMixerReference);
    // An asset of another kind gives null here and ends in the same exception as a missing group.
    const auto* mixer = dynamic_cast<const Engine::AudioMixer*>(asset.Get());
    const std::string name = Engine::EnumName(type);
    const auto group = mixer ? mixer->FindGroup(name) : nullptr;
    if (!group) throw Engine::InvalidOperation("the audio mixer has no group " + name);
    // The enum's names are thus tied to the mixer: Music needs a group "Music" and is set by
    // "MusicVolume".
    co_return AudioMixerGroupData{group, name + "Volume"};
}

}  // namespace Orvane
