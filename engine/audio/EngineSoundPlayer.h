#pragma once

#include <boost/describe/enum.hpp>
#include <vector>

#include "engine/audio/AudioMixer.h"
#include "engine/audio/AudioStage.h"
#include "engine/audio/EngineLoop.h"
#include "engine/audio/EngineReadings.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Whose motor it is, which decides the volume it goes through. May change while it plays.
enum class EngineSoundKind { Player, Opponent, Custom };
BOOST_DESCRIBE_ENUM(EngineSoundKind, Player, Opponent, Custom)

/// The sound of a motor: loops that are pitched by its speed, and as loud as its load asks for. An
/// EngineSound feeds it, or whoever sets Readings.
class EngineSoundPlayer : public Component {
public:
    EngineReadings Readings;
    EngineSoundKind Kind = EngineSoundKind::Player;
    Share<AudioMixerGroup> CustomOutput;
    float Volume = 1;
    float SpatialBlend = 1;
    float DopplerLevel = 1;
    float FullVolumeDistance = 10;  // metres

    /// The volumes of player and opponents. Until then only a custom sound is heard.
    void Init(Share<AudioMixerGroup> playerOutput, Share<AudioMixerGroup> opponentOutput);
    void Pause();
    void Resume();

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    const Share<AudioMixerGroup>& Output() const;
    void Place();
    void FollowLoad();

    std::vector<EngineLoop> _loops;
    Share<AudioClip> _gearChange;
    Share<AudioMixerGroup> _playerOutput;
    Share<AudioMixerGroup> _opponentOutput;
    std::vector<Share<Voice>> _voices;  // one for each loop
    float _heardLoad = 0;
    bool _wasChangingGear = false;
    bool _isPaused = false;

    BOOST_DESCRIBE_CLASS(EngineSoundPlayer, (Component),
                         (Kind, CustomOutput, Volume, SpatialBlend, DopplerLevel,
                          FullVolumeDistance, Pause, Resume),
                         (), (_loops, _gearChange))
};

}  // namespace Engine
