/*
 * Links each slider to the volume of one sound type, in both directions, through Settings.
 */
#include "game/services/sound/components/AudioMixersVolumeSetter.h"

#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/services/settings/Settings.h"

namespace Orvane {

REGISTER_COMPONENT(AudioMixersVolumeSetter);
REGISTER_COMPONENT(AudioMixerSlider);

void AudioMixersVolumeSetter::RegisterSlider(SoundType type, Engine::Slider& slider) {
    // The level in force is shown before the handler is added, so that this is not taken for a new
    // choice.
    slider.SetSilently(Settings::VolumeInForce(type));
    slider.Changed.Add(*this, [type](float level) { Settings::ChooseVolume(type, level); });
}

void AudioMixerSlider::OnStarted() {
    if (_volumeSetter)
        _volumeSetter->RegisterSlider(_audioMixerType, *GetObject().Get<Engine::Slider>());
}

}  // namespace Orvane
