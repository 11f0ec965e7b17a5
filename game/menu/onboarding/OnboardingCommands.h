#pragma once

#include "game/core/commands/Command.h"
#include "game/records/onboarding/OnboardingStepAsset.h"

namespace Orvane {

/// Starts a step of the tutorial from a scene file.
class OnboardingStarter final : public Command {
public:
    void StartStep() { _step->RequestStart(); }
    void ExecuteSync() override { StartStep(); }
    Engine::Task<> ExecuteAsync(Engine::CancellationToken token, bool executeAndAwait) override;

private:
    Engine::Ref<OnboardingStepAsset> _step;

    BOOST_DESCRIBE_CLASS(OnboardingStarter, (Command), (StartStep), (), (_step))
};

/// Ends a step of the tutorial from a scene file, or the step that it was given.
class OnboardingCompleter final : public Command {
public:
    static constexpr std::string_view Optional[] = {"Step"};

    void Setup(Engine::Ref<OnboardingStepAsset> step) { _step = std::move(step); }
    void Complete();
    void ExecuteSync() override { Complete(); }
    Engine::Task<> ExecuteAsync(Engine::CancellationToken token, bool executeAndAwait) override;

private:
    Engine::Ref<OnboardingStepAsset> _step;

    BOOST_DESCRIBE_CLASS(OnboardingCompleter, (Command), (Complete), (), (_step))
};

}  // namespace Orvane
