#pragma once

#include <string>

#include "engine/animation/Animator.h"
#include "game/core/commands/Command.h"

namespace Orvane {

class PlayAnimationCommand : public Command {
public:
    static constexpr std::string_view Optional[] = {"Animator"};  // some are given theirs later

    void ExecuteSync() override;
    Engine::Task<> ExecuteAsync(Engine::CancellationToken token, bool executeAndAwait) override;

    Engine::Ref<Engine::Animator> Animator;
    std::string AnimationName;
    float AnimationDuration = 0;  // seconds; 0: at its authored speed, and nobody waits for its end

private:
    BOOST_DESCRIBE_CLASS(PlayAnimationCommand, (Command),
                         (Animator, AnimationName, AnimationDuration), (), ())
};

}  // namespace Orvane
