/*
 * Asks ISoundService to fade the music out; the service is looked up at each stop, so nothing has
 * to be fetched beforehand, and a missing one only leads to a warning.
 */
#include "game/services/sound/components/MusicStopper.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::Sound {

REGISTER_COMPONENT(MusicStopper);

void MusicStopper::OnCreated() {
    if (_stopOnAwake) StopMusic();
}

void MusicStopper::StopMusic() {
    const auto service = Service::ServiceLocator::Current().Get<ISoundService>();
    if (!service) return Engine::Log::Warning("SoundService is not set.");
    service->StopMusic(_fadeOutDuration);
}

}  // namespace Orvane::Sound
