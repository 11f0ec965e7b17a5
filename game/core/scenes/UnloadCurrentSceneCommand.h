#pragma once

#include "game/core/commands/Command.h"
#include "game/core/scenes/SceneUnloader.h"

namespace Orvane {

/// Closes the scene of an unloader; without one it takes that of its own object.
class UnloadCurrentSceneCommand : public Command {
public:
    void ExecuteSync() override;
    /// Once it has begun, the unload goes on whatever becomes of the token.
    Engine::Task<> ExecuteAsync(Engine::CancellationToken token, bool executeAndAwait) override;

private:
    SceneLoading::SceneUnloader* Unloader() const;

    Engine::Ref<SceneLoading::SceneUnloader> _sceneUnloader;

    BOOST_DESCRIBE_CLASS(UnloadCurrentSceneCommand, (Command), (), (), (_sceneUnloader))
};

}  // namespace Orvane
