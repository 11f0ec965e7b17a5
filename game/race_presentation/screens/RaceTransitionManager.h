#pragma once

#include <vector>

#include "game/race/events/RaceManagerRegisteredEvent.h"
#include "game/race_presentation/screens/RaceSceneManager.h"

namespace Orvane::Race {

/// Knows the screens of the race and shows the one that is asked for. It must hear each of them
/// make itself known, so it lives in the race's own scene.
class RaceTransitionManager : public Engine::Component {
public:
    void OnCreated() override;

private:
    void Register(const RaceManagerRegisteredEvent& event);
    void Change(RaceScene target);
    RaceSceneManager* Find(RaceScene scene) const;
    /// In the order in which they came.
    template <class Fits>
    RaceSceneManager* FirstThat(const Fits& fits) const;

    std::vector<Engine::Ref<RaceSceneManager>> _sceneManagers;
    RaceScene _currentScene = RaceScene::Default;

    BOOST_DESCRIBE_CLASS(RaceTransitionManager, (Component), (), (), ())
};

}  // namespace Orvane::Race
