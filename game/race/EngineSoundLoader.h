#pragma once

#include "engine/audio/EngineSound.h"
#include "game/race/events/RaceCategoryChangedEvent.h"

namespace Orvane::Vehicle {

/// Lets a bike's motor be heard once all scenes are set up, through the volume of the player's or
/// of the opponents' motors, and keeps it quiet behind the settings.
class EngineSoundLoader : public Engine::Component {
public:
    void OnCreated() override;

private:
    void Init();
    void OnCategoryChanged(const Race::RaceCategoryChangedEvent& event);

    Engine::Ref<Engine::EngineSound> _engineSound;
    Engine::Share<Engine::AudioMixer> _mixerReference;

    BOOST_DESCRIBE_CLASS(EngineSoundLoader, (Component), (), (), (_engineSound, _mixerReference))
};

}  // namespace Orvane::Vehicle
