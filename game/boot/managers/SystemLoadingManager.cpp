/*
 * Carries the start of the game in one coroutine to its first screen: services, local databases,
 * settings, one analytics event, and then the next scenes. Most steps are announced on the loading
 * screen before they run, while the bar rises from 0.41 to 0.5. The order counts: the event reads
 * the game state only after its service has been registered, and this scene reports its setup
 * before it asks for others.
 */
#include "game/boot/managers/SystemLoadingManager.h"

#include "engine/base/Error.h"
#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/device/Device.h"
#include "engine/scene/Register.h"
#include "game/boot/loading_screen/LoadingScreen.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/online/IAnalyticsService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/text/CountryHelper.h"
#include "game/economy/ChallengesService.h"
#include "game/records/AllTeamsData.h"
#include "game/records/CurrencyData.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/services/settings/Settings.h"

namespace Orvane {

using namespace Engine;
using Debugger::OrvaneLogger;
using GameStateSystem::IGameStateService;
using Service::ServiceLocator;

REGISTER_COMPONENT(SystemLoadingManager);

namespace {

// Logs first, so that the log names the step even when a missing screen makes this throw. The text
// is a key, the log line is plain.
void ShowStep(const char* log, const char* text, float progress) {
    OrvaneLogger::Log(std::string("[SYSTEM] ") + log);
    LoadingScreen* screen = LoadingScreen::Instance();
    if (!screen) throw InvalidOperation("there is no loading screen");
    screen->UpdateTexts(text, progress);
}

}  // namespace

Task<> SystemLoadingManager::OnLoadingComplete() {
    co_await RegisterServices();
    // A restart may have closed this scene meanwhile.
    DestructionToken().ThrowIfCancelled();

    ShowStep("Initializing local databases", "Loading.LocalDatabases", 0.43f);
    OnboardingUtils::Initialize(*_onboardingDatabase);
    CountryHelper::Initialize(*_countryDatabase);
    ShowStep("Applying localization settings", "Loading.ApplyLocalization", 0.44f);
    Settings::Apply();
    SessionStartAnalytics();

    constexpr float Half = 0.5f;  // the bar goes on from here while the next scenes load
    // Reported before the next load is asked for, as the await at the end lasts until that load is
    // over and the report would have to wait for it.
    OnSetupCompleted();
    *LoadingScreen::CanLoadBar = true;
    ShowStep("Opening the first screen", "Loading.Scenes", Half);
    // The same 0.5 as in the step above, so the bar does not jump when the first scene begins to
    // load. ShowStep has just thrown if there was no screen.
    LoadingScreen::Instance()->SetLoadingSceneStartingProgress(Half);
    // The step is asked about only within the tutorial. A player there who has yet to finish the
    // race gets the onboarding scenes; one who has finished it gets the others, even if the
    // tutorial goes on.
    const bool hasRaced =
        !OnboardingUtils::IsInTutorial() || OnboardingUtils::IsStepCompleted(*_raceFinishedStep);
    co_await (hasRaced ? _sceneBundleLoader : _onboardingSceneBundleLoader)->LoadScenesAsync();
}

Task<> SystemLoadingManager::RegisterServices() {
    ServiceLocator& services = ServiceLocator::Current();
    ShowStep("Registering challenge service", "Loading.Challenges", 0.41f);
    co_await services.RegisterOrReplaceAsync<Challenges::IChallengesService>(
        MakeShare<Challenges::ChallengesService>());
    ShowStep("Registering services that require serialized data", "Loading.Services", 0.42f);
    // These two are registered side by side, but only once the challenges are in place. Both come
    // from references of this component, while the challenge service is made anew at each run.
    co_await AllOf(services.RegisterOrReplaceAsync<IGameStateService>(
                       Share<IGameStateService>(_gameStateService.Get())),
                   services.RegisterOrReplaceAsync<Debugger::IScreenLoggerService>(
                       Share<Debugger::IScreenLoggerService>(_screenLogger.Get())));
}

void SystemLoadingManager::SessionStartAnalytics() {
    const GameStateSystem::GameState& state = _gameStateService->State();
    // Keeps the low 32 bits and reads them as signed: 1,500 stays 1,500, but 3,000,000,000 becomes
    // -1,294,967,296.
    const auto number = [](std::uint64_t value) { return std::int64_t(std::int32_t(value)); };
    IAnalyticsService::Parameters parameters;
    parameters.Set("ChosenCountry", EnumName(state.Player->Country));
    parameters.Set("TeamScore", number(state.AllTeamsData->GetSelectedTeam().GetScore()));
    parameters.Set("Gold", number(state.CurrencyData->Soft));
    parameters.Set("CR", number(state.CurrencyData->Hard));
    parameters.Set("Series", number(state.SeriesPlayerData->GetMostAdvancedSerieID()));
    parameters.Set("League", number(state.LeagueGameStateData->CurrentPlayerLeagueID));
    parameters.Set("Bike", number(state.AllTeamsData->GetEquippedBike()));
    parameters.Set("FPS", std::int64_t(Device::Current().TargetFrameRate));
    parameters.Set("Quality", std::int64_t(Device::Current().Quality.Level()));
    parameters.Set("DaysStreak", std::int64_t(state.Player->DaysStreak));
    parameters.Set("BoostersOpened", std::int64_t(state.Stats->BoosterOpened));
    parameters.Set("RacePlayed", std::int64_t(state.Stats->SprintsDuelPlayed));
    parameters.Set("Wins", std::int64_t(state.Stats->SprintsDuelWins));
    ServiceLocator::Current().Need<IAnalyticsService>()->LogEvent("SessionStart", parameters);
}

}  // namespace Orvane
