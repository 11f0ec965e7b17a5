/*
 * Runs a duel of a series, from its entry fee to its booking. Begin charges the fee and a defeat's
 * trophies ahead of the race and notes what it took, so that CallOff can undo it. The circuit's
 * factors count as global stat modifiers from Wake until Dispose, or until the party is destroyed.
 * StartQualifying must come before EndQualifying, whose sorted results become the grid. BookDuel
 * does the booking.
 */
#include "game/race/parties/SerieParty.h"

#include <algorithm>
#include <array>

#include "game/bike/vehicle/RacingVehicle.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/race/parties/BookDuel.h"
#include "game/race/results/SerieRaceResults.h"
#include "game/records/CurrencyData.h"
#include "game/records/Edit.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/competition/SerieTrack.h"
#include "game/records/economy/ProgressReport.h"
#include "game/records/stats/MultiplicativeModifier.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane::Parties {

using Debugger::OrvaneLogger;
using Vehicle::RacingVehicle;

// A circuit that is passed in takes precedence over the one found for the series. The initializer
// of _track reads Serie, so Serie has to be declared first in the class. Because a party without a
// circuit can't be constructed, the other methods use _track unchecked.
SerieParty::SerieParty(std::shared_ptr<SerieData> serie, std::shared_ptr<TrackData> track)
    : Serie(std::move(serie)), _track(track ? std::move(track) : Orvane::GetTrack(*Serie)) {
    if (!_track) throw Engine::Error(fmt::format("series {} has no circuit", Serie->ID));
}

SerieParty::~SerieParty() {
    RemovePartyModifiers();
}

void SerieParty::Wake() {
    // Otherwise a second Wake would leave each factor registered twice.
    RemovePartyModifiers();
    if (_statsService) {
        for (const auto& [type, factor] : _track->Stats) {
            const auto modifier = Engine::MakeShare<StatsSystem::MultiplicativeModifier>(factor);
            _statsService->RegisterGlobalModifier(type, modifier);
            _partyModifiers.emplace_back(type, modifier);
        }
    }
    Party::Wake();
}

void SerieParty::StartRace() {
    Party::StartRace();
    RaceResults = Engine::MakeShare<Race::SerieRaceResults>(Player(), Rival());
}

void SerieParty::Dispose() {
    RemovePartyModifiers();
    Party::Dispose();
}

void SerieParty::RemovePartyModifiers() {
    // The list is emptied as it is read, so Wake, Dispose and the destructor can all call this
    // without removing a modifier twice. It is filled only where there is a service, so the
    // pointer needs no check here.
    for (const auto& [type, modifier] : std::exchange(_partyModifiers, {}))
        _statsService->UnregisterGlobalModifier(type, modifier);
}

void SerieParty::StartQualifying() {
    OrvaneLogger::Log("[PARTY] Qualifying started.");
    // A fresh list, so a qualifying that is started again keeps nothing of the one before.
    QualifyingResults = Engine::MakeShare<Race::QualifyingResults>();
    ForEachVehicle([](RacingVehicle& vehicle) { vehicle.StartQualifying(MicroSectorsPerSector); });
}

void SerieParty::EndQualifying() {
    ForEachVehicle([this](RacingVehicle& vehicle) {
        // Taken over before the vehicle leaves its qualifying. The list comes from StartQualifying
        // and isn't checked here.
        QualifyingResults->AddPilotResult(vehicle.QualifyingPilotResult());
        vehicle.EndQualifying();
    });
    QualifyingResults->SortByTime();
}

std::vector<Pilot*> SerieParty::GetStartingOrder() {
    // Without a qualifying the riders stand as they lie now. With one, ask only after
    // EndQualifying, which fills and sorts the list.
    if (!QualifyingResults) return Party::GetStartingOrder();
    std::vector<Pilot*> order;
    for (const Engine::Share<Race::QualifyingPilotResult>& result :
         QualifyingResults->GetAllResults())
        order.push_back(result->Pilot.Get());
    return order;
}

void SerieParty::Begin() {
    // If the player can't pay, the race begins all the same, and _paidFee stays untouched so that
    // CallOff returns only what was really spent.
    if (EntryFee > 0 && CurrencyData::TrySpend(CurrencyType::SOFT, EntryFee)) _paidFee = EntryFee;
    const GameStateSystem::SeriesPlayerData& series = Record<SeriesPlayerData>();
    const SeriePlayerData* const progress = series.GetSeriePlayerDataBySerieID(Serie->ID);
    // A series that is unknown to the record or already completed has no trophies at stake and no
    // turn to advance.
    if (!progress || progress->IsCompleted()) return;
    // The returned change is subtracted, so a loss is kept as a positive amount: -5 makes it 5.
    TrophiesTakenInAdvance -= Edit(series)->AddSerieTrophies(Serie->ID, Serie->LoseTrophy, false);
    // Has to be read before the increment below, or CallOff would restore the wrong turn.
    _turnBefore = progress->CurrentTrackIndex;
    Edit(series)->IncrementSerieTrackIndex(Serie->ID);
}

void SerieParty::GiveBackLossInAdvance() {
    const int trophies = std::exchange(TrophiesTakenInAdvance, 0);
    if (trophies != 0) Edit<SeriesPlayerData>()->GiveBackSerieTrophies(Serie->ID, trophies);
}

// Each amount is reset as it is read, so a second call gives nothing back again. What Begin didn't
// take or change is left alone.
void SerieParty::CallOff() {
    GiveBackLossInAdvance();
    if (const auto turn = std::exchange(_turnBefore, std::nullopt))
        Edit<SeriesPlayerData>()->SetSerieTrackIndex(Serie->ID, *turn);
    if (const std::uint32_t fee = std::exchange(_paidFee, 0))
        Edit<CurrencyData>()->GiveBack(CurrencyType::SOFT, fee);
}

void SerieParty::Book() {
    BookDuel(*this);
}

int SerieParty::GetEstimatedQualifPosition(float sectorTime, int microSectorIndex) const {
    // Starts from the last place, at two riders per participant, and moves up by one for each
    // vehicle that is slower here or has a negative time. With three participants and four such
    // vehicles the estimate is 6 - 4 = 2. An equal time doesn't move him up.
    int position = 2 * static_cast<int>(Participants().size());
    ForEachVehicle([&](const RacingVehicle& vehicle) {
        const float time = vehicle.GetMicroSectorTime(microSectorIndex);
        if (time < 0 || sectorTime < time) --position;
    });
    return position;
}

float SerieParty::GetBestTimeAtMicroSector(int microSectorIndex) const {
    float best = std::numeric_limits<float>::max();
    ForEachVehicle([&](const RacingVehicle& vehicle) {
        const float time = vehicle.GetMicroSectorTime(microSectorIndex);
        // Times of 0 or less don't count, or they would win the minimum. If no vehicle has a time
        // here, the result is the largest float.
        if (time > 0) best = std::min(best, time);
    });
    return best;
}

std::optional<int> SerieParty::PlaceOf(const Pilot* pilot) {
    const RacingVehicle* const vehicle = VehicleOf(pilot);
    if (!vehicle) return {};
    // After the finish the place in the result counts, before it the running one. Zero or less
    // means that he has no place yet.
    const int place =
        vehicle->IsFinished() ? vehicle->RaceResultPosition() : vehicle->CurrentPosition();
    return place > 0 ? std::optional(place) : std::nullopt;
}

// Compares the two teams by the places of all four riders. If one of them has no bike or no place,
// the answer is false. Running places are as recent as the last GetAllParticipantsInOrder.
bool SerieParty::IsPlayerLeader() const {
    if (!Player() || !Rival()) return false;
    std::array<int, 4> places;
    const std::array pilots = {Player()->Team.PilotA, Player()->Team.PilotB, Rival()->Team.PilotA,
                               Rival()->Team.PilotB};
    for (std::size_t i = 0; i < pilots.size(); ++i) {
        const std::optional<int> place = PlaceOf(pilots[i].Get());
        if (!place) return false;
        places[i] = *place;
    }
    // The argument is the index of a team's first rider: 0 for the player's, 2 for the rival's. A
    // player's team in places 1 and 4 has PointsFor(1) + PointsFor(4), and the places themselves
    // go along into the comparison.
    const auto team = [&](std::size_t first) {
        return Race::TeamStanding{.Points = PointsFor(places[first]) + PointsFor(places[first + 1]),
                                  .PositionA = places[first],
                                  .PositionB = places[first + 1]};
    };
    return team(0).Beats(team(2));
}

void SerieParty::Report(const std::string& eventName) const {
    GameStateSystem::ReportWithSerie(eventName, Serie->ID);
}

std::uint64_t SerieParty::GetPrice() const {
    // An entry cost of 100 makes 200 coins before the modifiers. The cast comes first, so the
    // doubling is done in 64 bits.
    return Record<CurrencyData>().GetSoftWithModifiers(2 * std::uint64_t(Serie->EntryCost));
}

bool SerieParty::RidersMayFall() const {
    return SerieDatabase::GetInstance()->SerieHasFeature(Serie->ID, SerieFeature::CRASH);
}

bool SerieParty::IsPlayingOnMostAdvancedSerie() const {
    return Serie->ID == Record<SeriesPlayerData>().GetMostAdvancedSerieID();
}

}  // namespace Orvane::Parties
