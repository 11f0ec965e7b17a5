/*
 * Asks the registered sound service to switch to the context set on the component, either on
 * creation when _switchOnAwake is set or through SwitchContext, and does nothing while no such
 * service is registered.
 */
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
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    if (!services.Has<Sound::ISoundService>()) co_return;
    co_await services.Get<Sound::ISoundService>()->SwitchContextAsync(_newContext,
                                                                      _contextsToPreserve);
}

}  // namespace Orvane
