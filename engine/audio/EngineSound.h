#pragma once

#include <vector>

#include "engine/audio/EngineSoundPlayer.h"
#include "engine/base/Ref.h"

namespace Engine {

/// Reads a motor in every frame and feeds the players below.
class EngineSound : public Component {
public:
    /// Finds the players, and the motor on this object or above.
    void Init();
    const std::vector<Ref<EngineSoundPlayer>>& Players() const { return _players; }
    // Of all players, also before Init.
    void SetKind(EngineSoundKind kind);
    void SetVolume(float volume);

    void OnLate() override;

private:
    std::vector<Ref<EngineSoundPlayer>> _players;
    Ref<Component> _engine;

    BOOST_DESCRIBE_CLASS(EngineSound, (Component), (Init, SetKind), (), ())
};

}  // namespace Engine
