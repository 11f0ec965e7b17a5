#include "engine/audio/AudioListener.h"

#include "engine/audio/AudioStage.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {

REGISTER_COMPONENT(AudioListener);

// The last one to move the ear wins.
void AudioListener::OnEnabled() {
    _placing = AudioStage::Main().Placing.Add(*this, &AudioListener::Place);
}

void AudioListener::OnDisabled() {
    _placing.Remove();
}

void AudioListener::Place() {
    AudioStage::Main().MoveEar(GetObject().Position(), GetObject().Rotation());
}

}  // namespace Engine
