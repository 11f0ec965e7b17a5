#pragma once

#include "game/core/scenes/BaseSceneManager.h"

namespace Orvane {

/// Of a scene with nothing to set up.
class SimpleSceneManager : public BaseSceneManager {
protected:
    Engine::Task<> OnLoadingComplete() override { return {}; }

private:
    BOOST_DESCRIBE_CLASS(SimpleSceneManager, (BaseSceneManager), (), (), ())
};

}  // namespace Orvane
