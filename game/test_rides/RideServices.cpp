/*
 * Sets up the services and tables that a race needs when it runs without the game around it.
 * RegisterRideServices fills the current locator through Provide, which leaves alone what is
 * there, and then loads the tables. RideSettings stands in for the player's saved data and keeps
 * it in memory.
 */
#include "game/test_rides/RideServices.h"

#include "engine/assets/Assets.h"
#include "game/core/assets/CachedAssetLoadingService.h"
#include "game/core/scenes/SceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/text/CountryHelper.h"
#include "game/race/parties/DefaultPartyService.h"
#include "game/records/ISaveLoadService.h"
#include "game/records/onboarding/OnboardingKeys.h"
#include "game/records/stats/GlobalStatsService.h"
#include "game/services/fonts/RemoteFontDownloadService.h"
#include "game/services/localisation/LocalizationService.h"
#include "game/services/remote/OfflineRemoteDataService.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::Race {

namespace {

/// Of a player who has the tutorial behind him. Nothing is read from the real player's file, or
/// written there.
class RideSettings final : public LocalSave::ISaveLoadService {
public:
    // Load hands out this one object each time, and Save and Delete do nothing, so the finished
    // tutorial holds for the whole run.
    RideSettings() {
        _settings->CompletedOnboardingSteps = {std::string(OnboardingKeys::ONBOARDING_COMPLETED)};
    }
    void Save() override {}
    Engine::Share<const LocalSave::LocalData> Load() override { return _settings; }
    void Delete() override {}

private:
    Engine::Share<LocalSave::LocalData> _settings = Engine::MakeShare<LocalSave::LocalData>();
};

// Builds the implementation without arguments, and only if the interface has none yet. Whoever
// wants a service of his own must register it before; a second call changes nothing.
template <class Interface, class Implementation>
void Provide() {
    Service::ServiceLocator& services = Service::ServiceLocator::Current();
    if (!services.Has<Interface>())
        services.RegisterOrReplace<Interface>(Engine::MakeShare<Implementation>());
}

}  // namespace

void RegisterRideServices() {
    Provide<IRemoteDataService, OfflineRemoteDataService>();
    Provide<LocalSave::ISaveLoadService, RideSettings>();
    Provide<AssetLoading::IAssetLoadingService, AssetLoading::CachedAssetLoadingService>();
    Provide<SceneLoading::ISceneLoadingService, SceneLoading::SceneLoadingService>();
    Provide<IRemoteFontDownloadService, RemoteFontDownloadService>();
    Provide<ILocalizationService, LocalizationService>();
    Provide<StatsSystem::IStatsService, StatsSystem::GlobalStatsService>();
    Provide<Parties::IPartyService, Parties::DefaultPartyService>();

    // The tables come last, when the services above can be asked for. The countries are
    // dereferenced at once, so that asset has to be there.
    CountryHelper::Initialize(*Engine::Assets::Get<CountryDatabase>("Countries"));
    BalancingData::LoadRemoteData();
}

}  // namespace Orvane::Race
