#pragma once

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"
#include "game/race/events/RaceScene.h"

namespace Orvane::Race {

/// Makes the calls of a scene file each time that a screen of the race comes into view.
class RaceOnSceneVisibleListener final : public Engine::Component {
public:
    Engine::Event<> OnSceneVisible;

    void OnCreated() override;

private:
    RaceScene _scene = RaceScene::Race;

    BOOST_DESCRIBE_CLASS(RaceOnSceneVisibleListener, (Component), (OnSceneVisible), (), (_scene))
};

}  // namespace Orvane::Race
