#pragma once

#include "game/core/commands/Command.h"
#include "game/core/scenes/SceneBundleLoader.h"

namespace Orvane {

/// Loads the bundle of the loader on its own object. If its scene is closed meanwhile, nobody waits
/// for the bundle any more, and it closes too.
class LoadBundleCommand : public Command {
public:
    void ExecuteSync() override { Loader().LoadScenes(); }
    Engine::Task<> ExecuteAsync(Engine::CancellationToken token, bool executeAndAwait) override;

private:
    Engine::Task<> Load() const;
    SceneLoading::SceneBundleLoader& Loader() const;

    BOOST_DESCRIBE_CLASS(LoadBundleCommand, (Command), (), (), ())
};

}  // namespace Orvane
