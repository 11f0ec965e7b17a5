#pragma once

#include "game/core/scenes/SceneReference.h"
#include "game/records/stats/StatsHelper.h"
#include "game/ui/effects/SpriteSheetPlayer.h"
#include "game/ui/popups/ConnectivityRetryPopupDisplayer.h"

namespace Orvane {

/// Starts the game from the boot scene: begins all services that exist before the first screen, and
/// then loads the system scene, which goes on from there. Three failed attempts ask the player.
class InitialLoadingManager : public Engine::Component {
public:
    void OnStarted() override;

private:
    // An attempt ends early where the player has chosen to start anew.
    enum class Outcome { GoesOn, Restarts };

    Engine::Task<> BootGameAsync();
    Engine::Task<bool> TryToBoot(int attempt);
    Engine::Task<> HandleCriticalBootFailureAsync();
    Engine::Task<> RunBootWithTimeoutAsync(Engine::CancellationToken token);
    Engine::Task<> ExecuteBootSequenceAsync(Engine::CancellationToken token);

    static void InitialQualitySettings();
    Engine::Task<Outcome> InitializeServicesBoot();
    Engine::Task<> InitializeCloudServices();
    Engine::Task<Outcome> SignIn();
    Engine::Task<Outcome> InitializeServicesAfterCloudAuth();
    Engine::Task<> InitializeOfflineServices();
    Engine::Task<> CheckForUpdate();
    Engine::Task<Outcome> InitializeMisc();
    void LoadFirstScenes();
    Engine::Task<> WatchFirstScenes(Engine::Task<> load);

    /// Shows the step. Ends the sequence when this component is gone: another start is under way.
    void BeginStep(const char* text, float progress);
    Engine::Task<Outcome> HandleBootError(std::exception_ptr failure);
    Engine::Task<Outcome> HandleAuthError();

    std::string _audioMixerReference;
    Engine::Share<StatsSystem::StatsHelper> _statsHelper;
    Engine::Ref<ConnectivityRetryPopupDisplayer> _connectivityRetryPopup;
    Engine::Ref<SpriteSheetPlayer> _spriteSheetPlayer;
    std::string _balancingDataJson;  // the text resource with the built-in balancing
    SceneLoading::SceneList _scenesToLoadWhenBootDone;

    bool _bootStarted = false;

    BOOST_DESCRIBE_CLASS(InitialLoadingManager, (Component), (), (),
                         (_audioMixerReference, _statsHelper, _connectivityRetryPopup,
                          _spriteSheetPlayer, _balancingDataJson, _scenesToLoadWhenBootDone))
};

}  // namespace Orvane
