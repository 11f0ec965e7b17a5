#pragma once

#include "engine/base/Signal.h"
#include "game/core/service/IService.h"

namespace Orvane::SceneLoading {

/// Loads scenes in batches, and tells how far they are.
class ISceneLoadingService : public Service::IService {
public:
    /// At the start of a batch: is the loading screen shown, and does the batch leave a race?
    Engine::Signal<bool, bool> OnStartLoading;
    Engine::Signal<> OnTriggerLoadingComplete;  // a scene has been loaded
    Engine::Signal<> OnTriggerSetupComplete;    // a scene has been set up
    Engine::Signal<> OnLoadingComplete;         // the whole batch has been loaded
    Engine::Signal<> OnSetupComplete;           // every loaded scene has been set up
};

}  // namespace Orvane::SceneLoading
