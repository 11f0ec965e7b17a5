#pragma once

#include "engine/ui/Slider.h"
#include "game/records/local/LocalData.h"
#include "game/services/sound/ISoundService.h"

namespace Orvane {

/// Lets sliders set the volumes. They count at once, and are saved when the panel is left.
class AudioMixersVolumeSetter : public Engine::Component {
public:
    using SoundType = Utils::Sound::SoundType;

    /// One for each type: a later one takes the place.
    void RegisterSlider(SoundType type, Engine::Slider& slider);
    /// For a panel that is left without being switched off.
    void SaveVolume();
    void OnCreated() override;
    void OnDisabled() override;

private:
    Engine::Share<const LocalSave::LocalData> _localData;
    Engine::Share<Sound::ISoundService> _soundService;
    Engine::OrderedMap<SoundType, Engine::Ref<Engine::Slider>> _audioMixerSliders;

    BOOST_DESCRIBE_CLASS(AudioMixersVolumeSetter, (Component), (SaveVolume), (), ())
};

/// Ties the slider of its object to a volume.
class AudioMixerSlider : public Engine::Component {
public:
    void OnStarted() override;

private:
    Engine::Ref<AudioMixersVolumeSetter> _volumeSetter;
    Utils::Sound::SoundType _audioMixerType = Utils::Sound::SoundType::Master;

    BOOST_DESCRIBE_CLASS(AudioMixerSlider, (Component), (), (), (_volumeSetter, _audioMixerType))
};

}  // namespace Orvane
