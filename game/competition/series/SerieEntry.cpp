/*
 * Decides whether the player may race in a series and hosts the party. Both public ways to host
 * end in the same inner function, which reports the launch, settles weather and fee and hands the
 * party to the service. No coins are taken here: the fee only travels with the party.
 */
#include "game/competition/series/SerieEntry.h"

#include "game/core/data/RemoteConstants.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/SerieParty.h"
#include "game/records/CurrencyData.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"
#include "game/records/competition/SerieTrack.h"
#include "game/records/economy/ProgressReport.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane::SerieEntry {

using Service::ServiceLocator;

namespace {

void Host(const std::shared_ptr<SerieData>& serie, std::optional<WeatherType> weather,
          std::uint32_t fee) {
    GameStateSystem::ReportWithSerie("DuelLaunched", serie->ID);
    const auto party = Engine::MakeShare<Parties::SerieParty>(serie);
    // An announced weather is kept; otherwise one is drawn, for which the party must already have
    // its circuit.
    party->WeatherType = weather ? *weather : DrawWeather(*serie, *party->GetTrack());
    party->EntryFee = fee;
    ServiceLocator::Current().Need<Parties::IPartyService>()->Host(party);
}

}  // namespace

bool MayWatchAds() {
    constexpr std::string_view Limit = "MaxAdSeriesUnlocks";
    // Without the constant no advertisement is offered. With a limit of 3, counts of 0 to 2 pass
    // and 3 doesn't.
    if (!Utils::RemoteConstants::HasKey(Limit)) return false;
    return static_cast<std::int64_t>(Record<DailyData>().AdSeriesUnlocks) <
           Utils::RemoteConstants::Get<std::int64_t>(Limit, 0);
}

bool CanEnter(const SerieData& serie) {
    return Record<CurrencyData>().HasEnough(CurrencyType::SOFT, serie.EntryCost) || MayWatchAds();
}

bool TryHost(const std::shared_ptr<SerieData>& serie, WeatherType weather) {
    // Before the end of the tutorial he has no coins, and there is nothing to win either.
    const std::uint32_t fee = OnboardingUtils::IsInTutorial() ? 0 : serie->EntryCost;
    // False leaves everything as it was: nothing has been reported or hosted yet.
    if (!Record<CurrencyData>().HasEnough(CurrencyType::SOFT, fee)) return false;
    Host(serie, weather, fee);
    return true;
}

void Host(const std::shared_ptr<SerieData>& serie) {
    // The empty weather is what makes the inner function draw one.
    Host(serie, {}, 0);
}

}  // namespace Orvane::SerieEntry
