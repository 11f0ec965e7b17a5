#pragma once

#include "game/boot/scenes/SceneLoader.h"
#include "game/core/commands/Command.h"

namespace Orvane {

class LoadSceneCommand : public Command {
public:
    void ExecuteSync() override;
    /// Once it has begun, the load goes on whatever becomes of the token.
    Engine::Task<> ExecuteAsync(Engine::CancellationToken token, bool executeAndAwait) override;

private:
    Engine::Ref<SceneLoading::SceneLoader> _sceneLoader;

    BOOST_DESCRIBE_CLASS(LoadSceneCommand, (Command), (), (), (_sceneLoader))
};

}  // namespace Orvane
