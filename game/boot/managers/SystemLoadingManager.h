#pragma once

#include "game/core/debugger/GUIScreenLogger.h"
#include "game/core/scenes/BaseSceneManager.h"
#include "game/core/scenes/SceneBundleLoader.h"
#include "game/core/text/CountryData.h"
#include "game/records/onboarding/OnboardingStepAsset.h"
#include "game/saving/SceneGameStateService.h"

namespace Orvane {

/// Finishes the start of the game in the system scene, which stays open, and then opens the menu,
/// or the tutorial until its first race has been ridden.
class SystemLoadingManager : public BaseSceneManager {
protected:
    Engine::Task<> OnLoadingComplete() override;
    Engine::Task<> OnSetupFailed() override { return AskToRestart(); }
    std::string FailedSetup() const override { return "[SYSTEM] Error during system loading"; }

private:
    Engine::Task<> RegisterServices();
    void SessionStartAnalytics();

    Engine::Ref<SceneLoading::SceneBundleLoader> _sceneBundleLoader;
    Engine::Ref<SceneLoading::SceneBundleLoader> _onboardingSceneBundleLoader;
    Engine::Ref<OnboardingStepAsset> _raceFinishedStep;
    Engine::Ref<GameStateSystem::SceneGameStateService> _gameStateService;
    Engine::Ref<Debugger::GUIScreenLogger> _screenLogger;
    Engine::Ref<OnboardingDatabase> _onboardingDatabase;
    Engine::Ref<CountryDatabase> _countryDatabase;

    BOOST_DESCRIBE_CLASS(SystemLoadingManager, (BaseSceneManager), (), (),
                         (_sceneBundleLoader, _onboardingSceneBundleLoader, _raceFinishedStep,
                          _gameStateService, _screenLogger, _onboardingDatabase, _countryDatabase))
};

}  // namespace Orvane
