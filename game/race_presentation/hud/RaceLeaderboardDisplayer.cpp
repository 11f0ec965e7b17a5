/*
 * Shows the order of the race, in lines that belong to places and not to riders: Refresh fills
 * them from the top with whoever is there now. It runs on a timer and after each change of the
 * details. Gaps come from a RaceGaps above this object, or are left out if there is none. Once the
 * lines are set, an event lets others show the same places.
 */
#include "game/race_presentation/hud/RaceLeaderboardDisplayer.h"

#include "engine/scene/Register.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/RacePIPCrashHideEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/track/RaceYellowFlagManager.h"
#include "game/race_presentation/hud/PlacesShownEvent.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceLeaderboardDisplayer);

namespace {

constexpr float SecondsPerOrder = 0.75f;

}  // namespace

void RaceLeaderboardDisplayer::Load() {
    _gaps = GetObject().GetAbove<RaceGaps>();
    _entries->DestroyChildren();
    // The old lines have just been destroyed with the children, so their references go as well.
    _lines.clear();
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    const std::size_t riders = party->GetAllParticipantsInOrder().size();
    for (std::size_t i = 0; i < riders; ++i)
        _lines.emplace_back(&_line->Copy<ParticipantPilotLineDisplayer>(*_entries));
    _refresh = Engine::MakeShare<Timer::LoopingTimer>(*this, SecondsPerOrder, 0);
    _refresh->OnCycleCompleted.Add(*this, &RaceLeaderboardDisplayer::Refresh);
    _refresh->Start();
    EventBus<RacePIPCrashHideEvent>::Register(*this, [this](const RacePIPCrashHideEvent& event) {
        // Kept for good: from here on this bike's crash counts as over.
        _crashesShown.insert(event.CrashVehicle.Get());
    });
    RaceYellowFlagManager::OnSectorYellowFlag.Add(
        *this, [this](int, bool isYellow) { _yellowFlag->SetActive(isYellow); });
    _track->Load(party->GetTrack(), party->WeatherType).Forget("the country of a race");
    // It ends with Refresh, so the first order appears without waiting for the timer.
    ShowDetails();
}

void RaceLeaderboardDisplayer::Refresh() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!party) return;
    const auto& order = party->GetAllParticipantsInOrder();
    const std::optional<float> bestLap =
        party->IsTimedQualifying() ? std::optional(party->GetCurrentBestLapTime()) : std::nullopt;
    // Bikes have moved since their gaps were measured: of two side by side, the one behind may have
    // been in front. Nobody is shown closer to the leader than the one before him.
    float least = 0;
    // The lines were counted in Load; should the order have changed its length since, the shorter
    // of the two decides.
    for (std::size_t i = 0; i < std::min(order.size(), _lines.size()); ++i) {
        const int position = static_cast<int>(i) + 1;
        // A rider met for the first time has -1 as his last position. Later it is that of the
        // previous Refresh, whoever called it.
        int& last = _lastPositions.try_emplace(order[i].Rider, -1).first->second;
        const auto* bike = order[i].Rider->BikeController();
        // Timed qualifying goes by the best lap and has no gaps.
        std::optional<float> gap = bike && !bestLap ? GapOf(bike->RacingVehicle()) : std::nullopt;
        // Gaps of 1.2 and then 1.1 are shown as 1.2 and 1.2. A rider without a gap leaves the
        // least as it is.
        if (gap) gap = least = std::max(*gap, least);
        _lines[i]->SetupEntry(
            {.Pilot = order[i],
             .Position = position,
             .LastPosition = std::exchange(last, position),
             .IsCrashOver = bike && _crashesShown.contains(&bike->RacingVehicle()),
             .BestLap = bestLap,
             .Gap = gap});
    }
    EventBus<PlacesShownEvent>::Raise({});
}

std::optional<float> RaceLeaderboardDisplayer::GapOf(const Vehicle::RacingVehicle& vehicle) const {
    const Vehicle::RacingVehicle* const leader = _gaps ? _gaps->Leader() : nullptr;
    // The leader has no gap to himself.
    if (!leader || leader == &vehicle) return std::nullopt;
    return _gaps->Between(*leader, vehicle);
}

void RaceLeaderboardDisplayer::ToggleDetails() {
    _hasDetails = !_hasDetails;
    ShowDetails();
}

void RaceLeaderboardDisplayer::HideDetails() {
    if (_hasDetails) ToggleDetails();
}

void RaceLeaderboardDisplayer::ShowDetails() {
    // The column of lap times widens the board in timed qualifying, whether the details are open
    // or not.
    const float lapWidth = Parties::CurrentParty()->IsTimedQualifying() ? _lapWidth : 0;
    Engine::RectTransform::Of(GetObject())
        .SetWidth((_hasDetails ? _wideWidth : _narrowWidth) + lapWidth);
    for (const Engine::Ref<ParticipantPilotLineDisplayer>& line : _lines)
        line->ShowDetails(_hasDetails);
    _track->GetObject().SetActive(_hasDetails);
    _arrowToOpen->SetActive(!_hasDetails);
    _arrowToClose->SetActive(_hasDetails);
    Refresh();
}

}  // namespace Orvane::Race::UI
