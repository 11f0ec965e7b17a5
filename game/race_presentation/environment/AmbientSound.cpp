/*
 * Pauses the audio source on its own object when the time scale drops to zero and resumes it when
 * time runs again, acting only in the frame of the change.
 */
#include "game/race_presentation/environment/AmbientSound.h"

#include <utility>

#include "engine/audio/AudioSource.h"
#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(AmbientSound);

void AmbientSound::OnFrame() {
    const bool isPaused = Engine::Time::Scale() == 0;
    // The exchange keeps the new state and yields the old one, so an unchanged state ends here.
    if (isPaused == std::exchange(_isPaused, isPaused)) return;
    auto* const source = GetObject().Get<Engine::AudioSource>();
    if (source) isPaused ? source->Pause() : source->Resume();
}

}  // namespace Orvane::Race
