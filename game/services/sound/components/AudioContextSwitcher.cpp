#include "game/services/sound/components/AudioContextSwitcher.h"

#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/services/sound/ISoundService.h"

namespace Orvane {

REGISTER_COMPONENT(AudioContextSwitcher);

void AudioContextSwitcher::OnCreated() {
    if (_switchOnAwake) SwitchContext();
}

Engine::Task<> AudioContextSwitcher::SwitchContextAsync() {
    const auto sound = Service::ServiceLocator::Current().Get<Sound::ISoundService>();
    if (sound) co_await sound->SwitchContextAsync(_newContext, _contextsToPreserve);
}

}  // namespace Orvane
