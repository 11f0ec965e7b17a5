#pragma once

#include "game/boot/managers/BaseSceneManager.h"

namespace Orvane {

/// Of a scene with nothing to set up.
class SimpleSceneManager : public BaseSceneManager {
protected:
    void OnLoadingComplete() override { OnSetupCompleted(); }

private:
    BOOST_DESCRIBE_CLASS(SimpleSceneManager, (BaseSceneManager), (), (), ())
};

}  // namespace Orvane
