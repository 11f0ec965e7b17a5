#pragma once

#include "engine/ui/Slider.h"
#include "game/terms/SoundType.h"

namespace Orvane {

/// Lets sliders set the volumes.
class AudioMixersVolumeSetter : public Engine::Component {
public:
    using SoundType = Utils::Sound::SoundType;

    void RegisterSlider(SoundType type, Engine::Slider& slider);

private:
    BOOST_DESCRIBE_CLASS(AudioMixersVolumeSetter, (Component), (), (), ())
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
