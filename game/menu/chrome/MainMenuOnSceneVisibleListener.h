#pragma once

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"
#include "game/ui/pages/MainMenuScene.h"

namespace Orvane {

/// Makes the calls of a scene file each time that a page of the menu comes into view.
class MainMenuOnSceneVisibleListener : public Engine::Component {
public:
    void OnCreated() override;
    Engine::Event<> OnSceneVisible;

private:
    MainMenuScene _scene = MainMenuScene::Home;

    BOOST_DESCRIBE_CLASS(MainMenuOnSceneVisibleListener, (Component), (OnSceneVisible), (),
                         (_scene))
};

}  // namespace Orvane
