/*
 * Dresses the bikes and riders of a stage in the look of one bike. Two events mark the stage as
 * outdated; it is dressed at once if active, otherwise when it is next enabled. Dress settles
 * which bike to show, then loads the bikes and after them the riders, one visual at a time. Each
 * Dress begins a new run of _dressing, and older runs stop at their next check.
 */
#include "game/menu/hub/BikeStands.h"

#include "engine/scene/Register.h"
#include "game/core/constants/K.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/LoadingSpinnerEvent.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/records/teams/MainPilotChangedEvent.h"
#include "game/tables/cards/BikeDatabase.h"

namespace Orvane {

REGISTER_COMPONENT(BikeStands);

namespace {

const Teams::AllTeamsData& TeamsOfPlayer() {
    return Record<AllTeamsData>();
}

/// The menu's sign that something loads, for as long as this lives.
class Spinner {
public:
    // Tied to scope, so the sign goes down however the coroutine ends. Copying is barred because a
    // copy would lower it a second time.
    Spinner() { Show(true); }
    ~Spinner() { Show(false); }
    Spinner(const Spinner&) = delete;

private:
    static void Show(bool isShown) { EventBus<LoadingSpinnerEvent>::Raise({.Show = isShown}); }
};

}  // namespace

void BikeStands::OnCreated() {
    const auto follow = [this] {
        // Set even when the stage is active; Dress clears it again. On an inactive stage it stays
        // set until OnEnabled finds it.
        _isOutdated = true;
        if (GetObject().IsActiveInScene()) Dress().Forget("the bikes of the menu");
    };
    // Registered on creation rather than on enabling, so that a hidden stage still notes which
    // bike was chosen last.
    EventBus<MainMenuBikeChangedEvent>::Register(
        *this, [this, follow](const MainMenuBikeChangedEvent& event) {
            _bike = event;
            follow();
        });
    EventBus<MainPilotChangedEvent>::Register(*this, follow);
}

void BikeStands::OnEnabled() {
    if (_isOutdated) Dress().Forget("the bikes of the menu");
}

Engine::Task<> BikeStands::Dress() {
    // Cleared before the first wait, so a change that arrives while this run loads can set it
    // again.
    _isOutdated = false;
    const auto run = _dressing.Begin();
    if (!_bike) {
        const auto ridden = MainMenuBikeChangedEvent::BikeOfPlayer();
        // There is no bike only when the table is empty. The spinner has not been raised yet at
        // this point.
        if (!ridden) co_return;
        _bike = MainMenuBikeChangedEvent::Of(*ridden);
    }
    const Spinner spinner;
    co_await DressBikes(run, *_bike);
    if (!run.IsOutdated()) co_await DressPilots(run, *_bike);
}

// The bike comes by value: an event may replace _bike while this coroutine waits.
Engine::Task<> BikeStands::DressBikes(Engine::Latest::Run run, MainMenuBikeChangedEvent bike) {
    for (std::size_t i = 0; i < _bikes.size() && !run.IsOutdated(); ++i) {
        const BikeObject place = _bikes[i];
        if (!place.Stand) continue;
        // A slot without a rider gets the default number together with the material that hides it;
        // a slot with one gets his number and no such material.
        const auto pilot = TeamsOfPlayer().GetSelectedTeam().GetPilotData(place.Slot);
        co_await _visualLoaderManager->LoadVisual(
            place.Stand, bike.VehiculeDataName, bike.LiveryName,
            pilot ? pilot->NumberID : K::DEFAULT_PILOT_NUMBER_ID,
            pilot ? Engine::Share<Engine::Material>() : _vehicleNumberHidingMat);
    }
}

Engine::Task<> BikeStands::DressPilots(Engine::Latest::Run run, MainMenuBikeChangedEvent bike) {
    for (std::size_t i = 0; i < _pilots.size() && !run.IsOutdated(); ++i) {
        const PilotObject place = _pilots[i];
        const auto pilot = TeamsOfPlayer().GetSelectedTeam().GetPilotData(place.Slot);
        if (!place.Root) continue;
        // A new player has no riders yet.
        place.Root->SetActive(pilot != nullptr);
        if (!pilot) continue;
        co_await _visualLoaderManager->LoadPilotSuitVisual(place.Root, bike.VehiculeDataName,
                                                           bike.LiveryName);
        // Checked between suit and helmet too, so that an overtaken run starts no further load.
        if (run.IsOutdated()) co_return;
        co_await _visualLoaderManager->LoadPilotHelmetVisual(place.Root, pilot->NumberID);
    }
}

}  // namespace Orvane
