#pragma once

#include "engine/scene/Component.h"
#include "game/race/events/RaceScene.h"

namespace Orvane::Race {

/// Lets a button ask for a screen of the race.
class RaceCategoryChanger : public Engine::Component {
public:
    void ChangeCategory();

private:
    RaceScene _targetCategoryScene = RaceScene::Default;

    BOOST_DESCRIBE_CLASS(RaceCategoryChanger, (Component), (ChangeCategory), (),
                         (_targetCategoryScene))
};

}  // namespace Orvane::Race
