/*
 * Plays an animation by name, through PlayAsync if it has a duration above 0, and does nothing
 * without an animator or a name.
 */
#include "game/core/commands/PlayAnimationCommand.h"

#include "engine/scene/Register.h"
#include "game/core/utils/AnimatorExtensions.h"

namespace Orvane {

REGISTER_COMPONENT(PlayAnimationCommand);

void PlayAnimationCommand::ExecuteSync() {
    if (Animator && !AnimationName.empty()) Animator->Play(AnimationName);
}

Engine::Task<> PlayAnimationCommand::ExecuteAsync(Engine::CancellationToken token,
                                                  bool executeAndAwait) {
    if (token.IsCancelled() || !Animator || AnimationName.empty()) return {};
    if (AnimationDuration <= 0) {
        Animator->Play(AnimationName);
        return {};
    }
    // One task serves both ways: the caller gets it to wait for, or it is let go and the caller
    // gets an empty one.
    const Engine::Task<> play = Utils::PlayAsync(Animator, AnimationName, AnimationDuration, token);
    if (executeAndAwait) return play;
    play.Forget("an animation");
    return {};
}

}  // namespace Orvane
