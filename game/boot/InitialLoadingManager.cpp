/*
 * Boots the game when its component starts: it clears the event buses, then runs one long sequence
 * that fills the service locator and ends by starting the load of the first scenes. A failure that
 * escapes the sequence uses up one of a few attempts, while several steps catch their own failure
 * and ask the player instead. Such a step answers with an Outcome, and Restarts must be passed up
 * at once, because a reboot is then replacing what the sequence has built. Order matters: local
 * services come before the cloud, sign-in before the online profile, and remote data before the
 * version check.
 */
#include "game/boot/InitialLoadingManager.h"

#include <fmt/format.h>

#include "engine/assets/Assets.h"
#include "engine/assets/TextResources.h"
#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/base/Waits.h"
#include "engine/cloud/Backend.h"
#include "engine/device/Device.h"
#include "engine/scene/Application.h"
#include "engine/scene/Register.h"
#include "game/boot/AppVersion.h"
#include "game/boot/BootServices.h"
#include "game/boot/Keys.h"
#include "game/boot/auth/AuthSystem.h"
#include "game/boot/loading_screen/LoadingScreen.h"
#include "game/cards/display/RarityUtils.h"
#include "game/cards/packs/BoosterDeliveryService.h"
#include "game/competition/Boards.h"
#include "game/core/assets/CachedAssetLoadingService.h"
#include "game/core/debugger/LoggerErrorMessageHandlerService.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/debugger/Watermark.h"
#include "game/core/events/EventBusUtil.h"
#include "game/core/online/NetworkReachabilityUtility.h"
#include "game/core/scenes/SceneLoadingService.h"
#include "game/core/service/OneGame.h"
#include "game/core/service/Reboot.h"
#include "game/core/utils/DeviceUtils.h"
#include "game/economy/ads/AdSdkRewardedAdService.h"
#include "game/race/parties/DefaultPartyService.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/records/stats/GlobalStatsService.h"
#include "game/saving/AwayProfileService.h"
#include "game/saving/CloudProfileService.h"
#include "game/saving/FileSavingService.h"
#include "game/saving/OfflineProfileService.h"
#include "game/saving/PlayerDeletion.h"
#include "game/services/analytics/CloudAnalyticsService.h"
#include "game/services/analytics/OfflineAnalyticsService.h"
#include "game/services/fonts/RemoteFontDownloadService.h"
#include "game/services/localisation/LocalizationService.h"
#include "game/services/notifications/AndroidNotificationsService.h"
#include "game/services/quality/FirstQuality.h"
#include "game/services/remote/CloudRemoteDataService.h"
#include "game/services/remote/OfflineRemoteDataService.h"
#include "game/services/sound/SoundService.h"
#include "game/social/CloudFriendService.h"
#include "game/social/OfflineFriendService.h"
#include "game/tables/cards/BikeDatabase.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/PilotDatabase.h"
#include "game/tables/cards/TeamImageDatabase.h"
#include "game/tables/circuits/TrackDatabase.h"
#include "game/tables/competition/SeasonsDatabase.h"
#include "game/tables/competition/SerieDatabase.h"
#include "game/tables/economy/BalancingData.h"
#include "game/test_rides/autorun/AutoRunnerService.h"

namespace Orvane {

using namespace Engine;
using namespace std::chrono_literals;
using Debugger::OrvaneLogger;
using GameStateSystem::AwayProfileService;
using GameStateSystem::CloudProfileService;
using GameStateSystem::IProfileService;
using GameStateSystem::OfflineProfileService;
namespace PlayerDeletion = GameStateSystem::PlayerDeletion;
using Service::ServiceLocator;

REGISTER_COMPONENT(InitialLoadingManager);

namespace {

constexpr auto BOOT_TIMEOUT = 30s;
// With 3, the loop makes attempts 1, 2 and 3 and pauses twice, after the first and the second. The
// third leads straight to the popup.
constexpr int BOOT_RETRY_LIMIT = 3;
constexpr auto RETRY_DELAY = 2000ms;
constexpr auto LongestWaitForUpdate = 30s;

// The type_identity_t keeps T from being deduced, so a caller must name the interface. Otherwise
// an OfflineProfileService could be registered under its own class, where a lookup of
// IProfileService would miss it.
template <class T>
void RegisterNow(Share<std::type_identity_t<T>> service) {
    ServiceLocator::Current().RegisterOrReplace<T>(std::move(service));
}

/// Any other table costs only what it describes.
Task<> LoadWhatAllNeed() {
    // These calls run one after another before the two loads below begin. A throw from one of them
    // ends up in this task, so InitializeMisc sees it through FailureOf like a failed load.
    TrackDatabase::GetInstance()->Require();
    SerieDatabase::GetInstance()->Require();
    Season::SeasonsDatabase::GetInstance()->Require();
    PilotDatabase::GetInstance()->Require();
    Bikes::BikeDatabase::GetInstance()->Require();
    BikePartDatabase::GetInstance()->Require();
    co_await AllOf(RarityUtils::Load(), TeamImageDatabase::InitializeAsync());
}

template <class T>
Task<> Register(Share<std::type_identity_t<T>> service) {
    return ServiceLocator::Current().RegisterOrReplaceAsync<T>(std::move(service));
}

}  // namespace

void InitialLoadingManager::OnStarted() {
    BootGameAsync().Forget("[BOOT]");
}

// Runs attempts until one gives true, which includes an attempt that ended early for a reboot.
// Cancellation is no failed attempt: it leaves as an exception, and neither a retry nor the popup
// follows.
Task<> InitialLoadingManager::BootGameAsync() {
    if (_bootStarted) {
        Log::Error(
            "[BOOT] BootGameAsync called again while a boot was already in progress. Ignoring "
            "duplicate call.");
        co_return;
    }
    // Set before the first co_await, so that a second call finds it while the first one is
    // suspended. Both normal ways out reset it.
    _bootStarted = true;
    // Done once for the boot and not for each attempt, before this boot registers any service.
    EventBusUtil::ClearAllBuses();
    if (_spriteSheetPlayer) co_await _spriteSheetPlayer->PlayAsync(DestructionToken());

    for (int attempt = 1; attempt <= BOOT_RETRY_LIMIT; ++attempt) {
        if (co_await TryToBoot(attempt)) {
            _bootStarted = false;
            co_return;
        }
        if (attempt == BOOT_RETRY_LIMIT) break;
        BeginStep("Loading.RetryBoot", 0);
        // The token ends the pause when the component is destroyed, so no further attempt starts
        // from a scene that is gone.
        co_await Delay(RETRY_DELAY, DestructionToken());
    }
    Log::Error(
        fmt::format("[BOOT] Exhausted retry policy ({} attempts). Halting boot and prompting user.",
                    BOOT_RETRY_LIMIT));
    co_await HandleCriticalBootFailureAsync();
    _bootStarted = false;
}

Task<bool> InitialLoadingManager::TryToBoot(int attempt) {
    OrvaneLogger::Log(
        fmt::format("[BOOT] Starting sequence (Attempt {}/{})...", attempt, BOOT_RETRY_LIMIT));
    const std::exception_ptr failure =
        co_await FailureOf(RunBootWithTimeoutAsync(DestructionToken()));
    // Must come before the failure is looked at. FailureOf catches a cancellation too, and without
    // this line a destroyed component would log a failed attempt and go on to the next.
    DestructionToken().ThrowIfCancelled();
    if (failure)
        Log::Error(fmt::format("[BOOT] Sequence failed at attempt {}/{}. Exception: {}", attempt,
                               BOOT_RETRY_LIMIT, Describe(failure)));
    co_return !failure;
}

Task<> InitialLoadingManager::RunBootWithTimeoutAsync(CancellationToken token) {
    CancellationSource limit({token});
    limit.CancelAfter(BOOT_TIMEOUT);
    try {
        co_await ExecuteBootSequenceAsync(limit.Token());
    } catch (const Cancelled&) {
        // Tells two causes apart. If the component's own token is cancelled, or the limit is not,
        // the cancellation passes unchanged. Only the limit by itself becomes TimedOut, which
        // TryToBoot counts as a failed attempt.
        if (token.IsCancelled() || !limit.IsCancelled()) throw;
        throw TimedOut(fmt::format("Boot sequence timed out after {} seconds.",
                                   std::chrono::seconds(BOOT_TIMEOUT).count()));
    } catch (...) {
        // Keeps the original exception as the inner one, so the cause is not lost behind the
        // general message.
        throw InvalidOperation("Boot sequence failed", std::current_exception());
    }
}

// The limit is looked at once: a step that has begun runs to its end.
Task<> InitialLoadingManager::ExecuteBootSequenceAsync(CancellationToken token) {
    token.ThrowIfCancelled();
    OrvaneLogger::Log("[BOOT] Booting InitialLoadingManager...");
    BeginStep("Loading.Boot", 0);

    PlayerDeletion::CleanDevice();
    BeginStep("Loading.DebugSetup", 0.05f);
    Preferences::Shared().Set("DEBUG_SKIP", 0);
    Preferences::Shared().Set("DEBUG_FPS", 0);
    Device& device = Device::Current();
    device.NeverSleeps = true;
    device.IsPortrait = device.TurnsToPortrait = true;
    device.TurnsToPortraitUpsideDown = false;
    device.TurnsToLandscapeLeft = device.TurnsToLandscapeRight = false;
    if (_connectivityRetryPopup) _connectivityRetryPopup->Initialize();

    BeginStep("Loading.ServiceLocator", 0.1f);
    // Each attempt passes here, so it registers everything again and does not build on how far the
    // last one got.
    ServiceLocator::Renew();
    // AccountRecovery hooks into this end to outdate its running searches, so that a late one does
    // not replace services of the new game.
    OneGame::End();
    BeginStep("Loading.EventBus", 0.11f);

    BeginStep("Loading.LogFiles", 0.12f);
    OrvaneLogger::ClearLogFile();
    // InitialQualitySettings writes this marker itself, so the first guess is made once and does
    // not override a level chosen later.
    if (!Preferences::Shared().Has("InitialQualitySet")) InitialQualitySettings();

    BeginStep("Loading.Permissions", 0.13f);
    // Returning normally makes TryToBoot give true, so no second attempt competes with the reboot
    // that the player asked for. The same holds for the other early returns below.
    if (co_await InitializeServicesBoot() == Outcome::Restarts) co_return;

    // Read once, so that the network check here and the choice of services further down follow the
    // same answer.
    const bool offlineMode = OnboardingUtils::UsingOffline();
    OrvaneLogger::Log(fmt::format("Offline Mode : {}", offlineMode ? "True" : "False"));
    if (!offlineMode) {
        BeginStep("Loading.Network", 0.15f);
        co_await NetworkReachabilityUtility::EnsureNetworkReachableOrRetryAsync();
    }
    BeginStep("Loading.CloudServices", 0.18f);
    // Done in offline mode too: AccountRecovery may later ask the same backend for a sign-in while
    // the offline services are registered.
    co_await InitializeCloudServices();

    if (offlineMode) {
        PlayerDeletion::Withdraw();
        co_await InitializeOfflineServices();
    } else {
        co_await NetworkReachabilityUtility::EnsureNetworkReachableOrRetryAsync();
        if (co_await SignIn() == Outcome::Restarts) co_return;
        // The second call is made only when the first gives false. If either gives true, this game
        // is not carried on, and Drop, unlike the Flush of the other restarts here, keeps its
        // pending saves from being written.
        if (co_await PlayerDeletion::FinishInCloud() ||
            co_await PlayerDeletion::FollowToNewGame()) {
            co_await Service::Reboot(Service::PendingSaves::Drop);
            co_return;
        }
        BeginStep("Loading.Network", 0.22f);
        co_await NetworkReachabilityUtility::EnsureNetworkReachableOrRetryAsync();
        if (co_await InitializeServicesAfterCloudAuth() == Outcome::Restarts) co_return;
        BeginStep("Loading.Update", 0.38f);
        co_await CheckForUpdate();
    }

    BeginStep("Loading.Misc", 0.38f);
    if (co_await InitializeMisc() == Outcome::Restarts) co_return;
    BeginStep("Loading.Scenes", 0.4f);
    LoadFirstScenes();
}

// Only a device low on memory gets level 1, which is stored as well as applied; others keep the
// level they have. The marker is written in both cases, since it says that the check was made.
void InitialLoadingManager::InitialQualitySettings() {
    if (Utils::DeviceUtils::IsDeviceLowMemory()) {
        Device::Current().Quality.SetLevel(1);
        Preferences::Shared().Set(FirstQuality, 1);
    }
    Preferences::Shared().Set("InitialQualitySet", 1);
}

Task<InitialLoadingManager::Outcome> InitialLoadingManager::InitializeServicesBoot() {
    BeginStep("Loading.BootServices", 0.2f);
    // These two are awaited one by one, so both are registered before the batch below begins. A
    // failure here is not caught in this method and costs an attempt, whereas a failure of the
    // batch asks the player.
    co_await Register<LocalSave::ISaveLoadService>(MakeShare<LocalSave::FileSavingService>());
    co_await Register<IRemoteFontDownloadService>(MakeShare<RemoteFontDownloadService>());

    BootServices services;
    services.Register<AssetLoading::IAssetLoadingService>(
        MakeShare<AssetLoading::CachedAssetLoadingService>());
    services.Register<Race::IAutoRunnerService>(MakeShare<Race::AutoRunnerService>());
    services.Register<SceneLoading::ISceneLoadingService>(
        MakeShare<SceneLoading::SceneLoadingService>());
    services.Register<Parties::IPartyService>(MakeShare<Parties::DefaultPartyService>());
    services.Register<Sound::ISoundService>(
        MakeShare<Sound::SoundService>(Sound::SoundService::Options{
            .Mixer = _audioMixerReference, .DefaultContextTags = {"Generic", "UI"}}));
    services.Register<StatsSystem::IStatsService>(
        MakeShare<StatsSystem::GlobalStatsService>(_statsHelper));
    services.Register<ILocalizationService>(MakeShare<LocalizationService>());
    services.Register<Boosters::IBoosterDeliveryService>(
        MakeShare<Boosters::BoosterDeliveryService>());
    services.Register<IRewardedAdService>(MakeShare<AdSdkRewardedAdService>());
    services.Register<Debugger::IErrorMessageHandlerService>(
        MakeShare<Debugger::LoggerErrorMessageHandlerService>());
    services.Register<IMobileNotificationsService>(MakeShare<AndroidNotificationsService>());

    if (const std::exception_ptr failure = co_await FailureOf(services.AllRegistered())) {
        Log::Error("[InitialLoadingManager] Error during service initialization: " +
                   Describe(failure));
        if (co_await HandleBootError(failure) == Outcome::Restarts) co_return Outcome::Restarts;
    }
    BeginStep("Loading.BootServices", 0.22f);
    co_return Outcome::GoesOn;
}

Task<> InitialLoadingManager::InitializeCloudServices() {
    Log::Info("[BOOT] The cloud's environment is production.");
    Debugger::Watermark::Environment = "p";
    return Cloud::Backend::Current().Accounts->Initialise("production");
}

// A failed sign-in does not end the boot. If the player declines another try, it goes on signed
// out, and the friend step then picks the offline service.
Task<InitialLoadingManager::Outcome> InitialLoadingManager::SignIn() {
    BeginStep("Loading.PlatformAuth", 0.2f);
    if (co_await AuthSystem::TryAuth(true)) co_return Outcome::GoesOn;
    co_return co_await HandleAuthError();
}

// Works through a table of steps, each with an online service and an offline one to fall back on.
// The order of the rows is the order of registration.
Task<InitialLoadingManager::Outcome> InitialLoadingManager::InitializeServicesAfterCloudAuth() {
    struct Step {
        const char* Text;
        float Progress;
        const char* Name;
        // Lambdas without captures convert to plain function pointers, which lets the table be
        // constexpr. It also means that the coroutine lambda has no capture that must outlive its
        // suspension.
        Task<> (*RegisterOnline)();
        void (*RegisterOffline)();
    };
    static constexpr Step Steps[] = {
        {"Loading.RemoteData", 0.25f, "Remote Data",
         []() -> Task<> {
             co_await Register<IRemoteDataService>(MakeShare<CloudRemoteDataService>());
             BalancingData::LoadRemoteData();
             // Not awaited, so slow or failing boards neither hold up this step nor push it to the
             // offline service.
             Boards::SetUp().Forget("setting up the boards");
         },
         [] { RegisterNow<IRemoteDataService>(MakeShare<OfflineRemoteDataService>()); }},
        {"Loading.Profile", 0.28f, "Profile",
         [] { return Register<IProfileService>(MakeShare<CloudProfileService>()); },
         [] { RegisterNow<IProfileService>(MakeShare<AwayProfileService>()); }},
        {"Loading.Analytics", 0.3f, "Analytics",
         [] { return Register<IAnalyticsService>(MakeShare<CloudAnalyticsService>()); },
         [] { RegisterNow<IAnalyticsService>(MakeShare<OfflineAnalyticsService>()); }},
        {"Loading.Friends", 0.35f, "Friend",
         [] {
             // Without the cloud's profiles every friend would look like one who is gone.
             const auto profiles = ServiceLocator::Current().Get<IProfileService>();
             // The profile step may have fallen back to AwayProfileService, so being signed in is
             // not enough; the cast tells which one is registered. For this reason the Friend row
             // must stay behind the Profile row.
             const bool hasProfiles = dynamic_cast<CloudProfileService*>(profiles.Get());
             if (Cloud::Backend::Current().Accounts->IsSignedIn() && hasProfiles)
                 return Register<Friends::IFriendService>(MakeShare<Friends::CloudFriendService>());
             return Register<Friends::IFriendService>(MakeShare<Friends::OfflineFriendService>());
         },
         [] { RegisterNow<Friends::IFriendService>(MakeShare<Friends::OfflineFriendService>()); }},
    };
    for (const Step& step : Steps) {
        BeginStep(step.Text, step.Progress);
        // FailureOf turns an exception into a value, so one failed step need not end the loop. If
        // Profile fails and the player declines a restart, AwayProfileService takes its place and
        // Analytics comes next.
        const std::exception_ptr failure = co_await FailureOf(step.RegisterOnline());
        if (!failure) continue;
        Log::Error(
            fmt::format("Failed to initialize {} Service: {}", step.Name, Describe(failure)));
        // Asked before the offline service goes in: after a failure of Remote Data, that would
        // replace the very service from which the required version is read.
        co_await CheckForUpdate();  // which may be why: it can't read a newer game's tables
        step.RegisterOffline();
        if (co_await HandleBootError(failure) == Outcome::Restarts) co_return Outcome::Restarts;
    }
    co_return Outcome::GoesOn;
}

// There is no fallback and no question here: an exception from one of these registrations leaves
// the sequence and costs an attempt.
Task<> InitialLoadingManager::InitializeOfflineServices() {
    BeginStep("Loading.RemoteData", 0.25f);
    co_await Register<IRemoteDataService>(MakeShare<OfflineRemoteDataService>());
    BeginStep("Loading.Profile", 0.3f);
    co_await Register<IProfileService>(MakeShare<OfflineProfileService>());
    BeginStep("Loading.Friends", 0.35f);
    co_await Register<Friends::IFriendService>(MakeShare<Friends::OfflineFriendService>());
    BeginStep("Loading.Analytics", 0.4f);
    co_await Register<IAnalyticsService>(MakeShare<OfflineAnalyticsService>());
}

Task<> InitialLoadingManager::CheckForUpdate() {
    const auto remote = ServiceLocator::Current().Get<IRemoteDataService>();
    if (!remote || remote->IsOffline) co_return;
    // With no value given remotely the minimum is 0.0.0, so a missing entry does not lock players
    // out.
    const std::string needed = remote->GetString(Keys::MINIMUM_VERSION, "0.0.0");
    const auto minimum = AppVersion::Parse(needed);
    const auto current = AppVersion::Parse(Device::Current().AppVersion);
    // A version that cannot be parsed lets the player through. With a minimum of 1.5.0, a game at
    // 1.4.9 is stopped and one at 1.5.0 goes on.
    if (!minimum || !current || *current >= *minimum) co_return;

    Log::Error(
        fmt::format("[BOOT] Version mismatch! Current: {}, Min Required: {}. Blocking player.",
                    Device::Current().AppVersion, needed));
    // The answer is dropped, because the popup offers no way on: the game quits when it is closed
    // and also when the wait runs out.
    const auto ask = []() -> Task<> {
        co_await RetryRequest::Ask({.TitleKey = std::string(Keys::LOCA_UPDATE_REQUIRED_TITLE),
                                    .MessageKey = std::string(Keys::LOCA_UPDATE_REQUIRED_MESSAGE),
                                    .IsUpdateRequired = true});
    };
    if (!co_await EndsWithin(ask(), LongestWaitForUpdate))
        Log::Error("[BOOT] Update required popup timed out or no response. Quitting.");
    OrvaneLogger::Log("[BOOT] Quitting application due to version mismatch.");
    Application::Quit();
    co_await Promise<>().Task();  // for good: nobody gets past this point
}

// Two kinds of failure part ways here. A missing text resource throws and costs an attempt; a
// failure in the tables asks the player, who may go on in spite of it.
Task<InitialLoadingManager::Outcome> InitialLoadingManager::InitializeMisc() {
    const std::optional<std::string> balancing = TextResources::Read(_balancingDataJson);
    if (!balancing) throw Error("there is no text resource " + _balancingDataJson);
    BalancingData::Load(*balancing);
    if (LoadingScreen* screen = LoadingScreen::Instance()) screen->Initialize();

    const std::exception_ptr failure = co_await FailureOf(LoadWhatAllNeed());
    if (!failure) co_return Outcome::GoesOn;
    Log::Error("Failed to initialize misc services: " + Describe(failure));
    co_return co_await HandleBootError(failure);
}

// Starts the load and returns, so the attempt counts as successful before the scenes are there. A
// missing scene service still throws into the attempt, but a failure of the load itself reaches
// only WatchFirstScenes.
void InitialLoadingManager::LoadFirstScenes() {
    *LoadingScreen::CanLoadBar = false;
    const auto scenes = ServiceLocator::Current().Get<SceneLoading::ISceneLoadingService>();
    if (!scenes) throw InvalidOperation("there is no scene loading service");
    const auto load = [](auto batch) -> Task<> { co_await batch; };
    WatchFirstScenes(load(scenes->LoadScenesAsync(
                         _scenesToLoadWhenBootDone,
                         {.Mode = SceneLoading::LoadMode::ADDITIVE, .ShowLoadingScreen = true})))
        .Forget("loading the first scenes");
}

Task<> InitialLoadingManager::WatchFirstScenes(Task<> load) {
    const std::exception_ptr failure = co_await FailureOf(std::move(load));
    // A reboot may itself break off the load, and then the player is not asked. The Outcome is
    // dropped because the sequence is over and has nothing left to skip.
    if (failure && !Service::IsRebooting()) co_await HandleBootError(failure);
}

// A sequence whose component was destroyed during an await ends at its next call of this method.
// Progress runs from 0 to 1, so 0.05 is logged as 5%. Without a loading screen only the display is
// skipped.
void InitialLoadingManager::BeginStep(const char* text, float progress) {
    DestructionToken().ThrowIfCancelled();
    constexpr float Percent = 100;
    Log::Info(fmt::format("[LOADING MANAGER] {} - {:.0f}%", text, progress * Percent));
    if (LoadingScreen* screen = LoadingScreen::Instance())
        return screen->UpdateTexts(text, progress);
    Log::Error("[BOOT] LoadingScreen.Instance is not ready yet; skipping UI update.");
}

// GoesOn means that the player declined, not that the failure was mended, so callers must cope
// with whatever did not load. For a retry, the reboot is awaited before Restarts is given.
Task<InitialLoadingManager::Outcome> InitialLoadingManager::HandleBootError(
    std::exception_ptr failure) {
    Log::Error("[BOOT] Error during initial loading: " + Describe(failure));
    if (!co_await RetryRequest::AskAfterBootFailure()) co_return Outcome::GoesOn;
    Log::Error("[BOOT] User chose to retry boot. Reloading boot scene.");
    co_await Service::Reboot(Service::PendingSaves::Flush);
    co_return Outcome::Restarts;
}

Task<InitialLoadingManager::Outcome> InitialLoadingManager::HandleAuthError() {
    Log::Error(
        "[BOOT] Authentication error during initial loading: Authentication failed during boot "
        "sequence.");
    const bool triesAgain =
        co_await RetryRequest::Ask({.TitleKey = std::string(Keys::LOCA_ERROR_AUTH_FAILED_TITLE),
                                    .MessageKey = std::string(Keys::LOCA_ERROR_AUTH_FAILED_MESSAGE),
                                    .SupportEmailSubject = "Authentication Failure"});
    if (!triesAgain) co_return Outcome::GoesOn;
    Log::Error("[BOOT] User chose to retry authentication. Reloading boot scene.");
    co_await Service::Reboot(Service::PendingSaves::Flush);
    co_return Outcome::Restarts;
}

// Reached when the attempts are used up. Unlike after HandleBootError, there is no going on with
// what is left: the player restarts or the application quits.
Task<> InitialLoadingManager::HandleCriticalBootFailureAsync() {
    const bool triesAgain = co_await RetryRequest::AskAfterBootFailure();
    // Closed with its scene, the popup says nothing about the player's wish.
    if (!triesAgain) DestructionToken().ThrowIfCancelled();
    if (triesAgain) {
        OrvaneLogger::Log(
            "[BOOT] User requested retry. Tearing down ServiceLocator and reloading environment.");
        co_await Service::Reboot(Service::PendingSaves::Flush);
    } else {
        OrvaneLogger::Log("[BOOT] User declined retry. Shutting down application.");
        Application::Quit();
    }
}

}  // namespace Orvane
