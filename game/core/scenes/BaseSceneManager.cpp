/*
 * Runs the set-up of a scene after its batch has loaded, and reports its end to the loading
 * service. OnCreated subscribes to the service, HearLoadingComplete picks out the signal that
 * concerns this scene, and SetUp awaits the OnLoadingComplete of the derived class. From there the
 * way leads to OnSetupCompleted, directly or through OnSetupFailed.
 */
#include "game/core/scenes/BaseSceneManager.h"

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/scene/Application.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "game/core/online/ConnectivityRetryRequestEvent.h"
#include "game/core/service/Reboot.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane {

using namespace Engine;

void BaseSceneManager::OnCreated() {
    _sceneLoadingService =
        Service::ServiceLocator::Current().Get<SceneLoading::ISceneLoadingService>();
    // A scene that somebody opens without the game around it has nobody to report to.
    if (_sceneLoadingService)
        _sceneLoadingService->OnLoadingComplete.Add(*this, &BaseSceneManager::HearLoadingComplete);
}

void BaseSceneManager::HearLoadingComplete() {
    // Another batch may end while this scene still waits for the rest of its own.
    if (_sceneLoadingService->IsBatchLoading(GetObject())) return;
    // Removed before the set-up starts: the end of any later batch would otherwise set up this
    // scene again.
    _sceneLoadingService->OnLoadingComplete.Remove(*this, &BaseSceneManager::HearLoadingComplete);
    SetUp().Forget("setting up a scene");
}

Task<> BaseSceneManager::SetUp() {
    // C++ allows no co_await inside a catch block, so the failure is carried out of it in this
    // flag.
    bool hasFailed = false;
    try {
        co_await OnLoadingComplete();
    } catch (...) {
        // Once the scene is closed or a restart is running, the failure is neither logged nor
        // reported.
        if (!IsAlive() || Service::IsRebooting()) co_return;
        Log::Exception(FailedSetup());
        hasFailed = true;
    }
    if (hasFailed) {
        co_await OnSetupFailed();
    } else {
        OnSetupCompleted();
    }
}

std::string BaseSceneManager::FailedSetup() const {
    return "setting up the scene " + GetObject().Scene()->Name();
}

Task<> BaseSceneManager::OnSetupFailed() {
    OnSetupCompleted();
    return {};
}

void BaseSceneManager::OnSetupCompleted() {
    // A set-up that has already reported by itself comes here again at its end.
    // SceneLoadingService ignores the second report.
    if (_sceneLoadingService && IsAlive())
        _sceneLoadingService->TriggerOnSetupComplete(GetObject());
}

Task<> BaseSceneManager::AskToRestart() {
    const bool triesAgain = co_await RetryRequest::AskAfterBootFailure();
    // Closed with its scene, the popup says nothing about the player's wish.
    if (!IsAlive()) co_return;
    if (triesAgain) {
        Log::Error("[SYSTEM] User chose to retry boot. Reloading boot scene.");
        co_await Service::Reboot(Service::PendingSaves::Flush);
    } else {
        Log::Error("[SYSTEM] User chose not to retry boot. Quitting application.");
        Application::Quit();
    }
}

void BaseSceneManager::SetActiveSceneInvoke() {
    Engine::Scene* scene = GetObject().Scene();
    if (scene && scene->IsLoaded()) Scenes::SetActive(*scene);
}

}  // namespace Orvane
