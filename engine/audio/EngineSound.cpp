/*
 * Carries the readings of one motor to the players below its object. Init looks up both ends once;
 * OnLate then reads the motor a single time, so that all players get the same values. Without a
 * motor it does nothing, and the players keep their last readings.
 */
#include "engine/audio/EngineSound.h"

#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {

REGISTER_COMPONENT(EngineSound);

void EngineSound::Init() {
    // IEngine is no Component itself, so the reference is held as one and cast back in OnLate.
    _engine = dynamic_cast<Component*>(GetObject().GetAbove<IEngine>());
    _players.clear();
    for (EngineSoundPlayer* player : GetObject().GetAllBelow<EngineSoundPlayer>(true))
        _players.emplace_back(player);
}

void EngineSound::SetKind(EngineSoundKind kind) {
    for (EngineSoundPlayer* player : GetObject().GetAllBelow<EngineSoundPlayer>(true))
        player->Kind = kind;
}

void EngineSound::SetVolume(float volume) {
    for (EngineSoundPlayer* player : GetObject().GetAllBelow<EngineSoundPlayer>(true))
        player->Volume = volume;
}

void EngineSound::OnLate() {
    const auto* engine = dynamic_cast<const IEngine*>(_engine.Get());
    if (!engine) return;
    const EngineReadings readings = engine->ReadEngine();
    for (const Ref<EngineSoundPlayer>& player : _players)
        if (player) player->Readings = readings;
}

}  // namespace Engine
