#include "game/services/sound/components/AudioMixersVolumeSetter.h"

#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"
#include "game/records/local/LocalData.h"

namespace Orvane {

using Service::ServiceLocator;

REGISTER_COMPONENT(AudioMixersVolumeSetter);
REGISTER_COMPONENT(AudioMixerSlider);

void AudioMixersVolumeSetter::OnCreated() {
    _soundService = ServiceLocator::Current().Get<Sound::ISoundService>();
    if (const auto state = ServiceLocator::Current().Get<GameStateSystem::IGameStateService>())
        _localData = state->State().LocalData;
}

void AudioMixersVolumeSetter::RegisterSlider(SoundType type, Engine::Slider& slider) {
    _audioMixerSliders.Set(type, &slider);
    if (_localData)
        if (const float* level = _localData->AudioVolumes.Find(type)) slider.SetSilently(*level);
    slider.Changed.Add(*this, [this, type](float level) {
        if (_soundService) _soundService->SetVolume(type, level);
    });
}

void AudioMixersVolumeSetter::OnDisabled() {
    SaveVolume();
}

void AudioMixersVolumeSetter::SaveVolume() {
    if (!_localData || _audioMixerSliders.IsEmpty()) return;
    Change(*_localData, [this](auto& settings) {
        for (const auto& [type, slider] : _audioMixerSliders)
            if (slider) settings.AudioVolumes.Set(type, slider->Value());
    });
}

void AudioMixerSlider::OnStarted() {
    if (_volumeSetter)
        _volumeSetter->RegisterSlider(_audioMixerType, *GetObject().Get<Engine::Slider>());
}

}  // namespace Orvane
