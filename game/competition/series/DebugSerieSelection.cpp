/*
 * Lets testers set up a duel and switch debug displays. OnCreated fills the dropdowns and toggles
 * and adds a button to the debug menu, which opens the panel through an event. The dropdowns only
 * store the chosen circuit and lap count; StartRace builds a series of one circuit from them,
 * hosts its party and starts matchmaking.
 */
#include "game/competition/series/DebugSerieSelection.h"

#include <fmt/format.h>

#include "engine/assets/Localisation.h"
#include "engine/base/Preferences.h"
#include "engine/scene/Register.h"
#include "game/core/debug_menu/DebugSettingsHandler.h"
#include "game/core/debugger/DebugFPSInfo.h"
#include "game/core/debugger/FpsDisplayer.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/SerieParty.h"
#include "game/records/competition/SerieTrack.h"
#include "game/tables/circuits/TrackDatabase.h"
#include "game/tables/competition/SerieData.h"

namespace Orvane {

REGISTER_COMPONENT(DebugSerieSelection);

using Engine::Preferences;

namespace {

constexpr Engine::Color BadgeColor{0.33f, 0.38f, 0.47f, 1};
constexpr std::uint8_t LapCounts[] = {1, 2, 3, 4, 5, 10, 20};

/// The testers' menu has asked for the panel.
struct DebugSerieRequested {};

}  // namespace

void DebugSerieSelection::OnCreated() {
    LoadTracks();
    // Without this dropdown the lap count stays at the 5 it is declared with.
    if (_lapCountDropdown) LoadLaps();
    LoadToggles();
    EventBus<DebugSerieRequested>::Register(*this, [this] { Open(); });
    // The button captures nothing and only raises the event, so the setting holds no pointer to
    // this panel.
    DebugSettingsHandler::RegisterSetting(DebugSettingButtonData{
        .Id = "DEBUG_DUEL",
        .Category = DebugSettingCategory::Race,
        .Label = "Duel on any circuit (in the menu)",
        .OnButtonPressed = {[] { EventBus<DebugSerieRequested>::Raise(); }}});
}

void DebugSerieSelection::LoadTracks() {
    std::vector<Engine::DropdownOption> options;
    const std::vector<std::shared_ptr<TrackData>> tracks = TrackDatabase::GetInstance()->Items();
    if (tracks.empty()) return;
    for (const auto& track : tracks)
        options.push_back({.Text = Engine::Localisation::TextOf(track->NameKey)});
    _trackDropdown->SetOptions(std::move(options));
    // The first circuit is chosen by hand, so that a race can start before the dropdown has ever
    // changed.
    _debugTrackID = tracks.front()->ID;
    // The handler keeps its own copy of the list, so an index still means the circuit whose name
    // was put at that place.
    _trackDropdown->Changed.Add(
        *this, [this, tracks](int index) { _debugTrackID = tracks[std::size_t(index)]->ID; });
}

void DebugSerieSelection::LoadLaps() {
    std::vector<Engine::DropdownOption> options;
    for (const int laps : LapCounts)
        options.push_back({.Text = fmt::format("{} laps", laps)});
    _lapCountDropdown->SetOptions(std::move(options));
    // Matches the first option, as with the circuits: 1 lap. Index 5 would give 10.
    _debugLapCount = LapCounts[0];
    _lapCountDropdown->Changed.Add(
        *this, [this](int index) { _debugLapCount = LapCounts[std::size_t(index)]; });
}

void DebugSerieSelection::LoadToggles() {
    ShowPreference(*_fpsToggle, Debugger::DebugFPSInfo::Preference,
                   &Debugger::FpsDisplayer::SetEnabled);
    // ShowPreference doesn't call the handler for the stored state, so the display has to be told
    // of it once here.
    Debugger::FpsDisplayer::SetEnabled(_fpsToggle->IsActive());
    // Only the preference is stored; nothing is told of the change.
    ShowPreference(*_riskGaugeToggle, "DEBUG_RISKGAUGE", [](bool) {});
    // The event names the system but not its new state. The preference is written before it is
    // raised, so a listener can already read the new value there.
    const auto tell = [](DebugSystem system) {
        return [system](bool) { EventBus<OnDebugSystemToggle>::Raise({.DebugSystem = system}); };
    };
    ShowPreference(*_friendsToggle, "DEBUG_FRIENDS", tell(DebugSystem::FRIENDS));
    ShowPreference(*_grandPrixToggle, "DEBUG_GP", tell(DebugSystem::GP));
}

void DebugSerieSelection::ShowPreference(BetterToggle& toggle, const std::string& preference,
                                         std::function<void(bool)> changed) {
    toggle.InitializeIfNeeded();  // else it does so when it is first seen, and says that it is off
    // Only a stored 1 means on. The listener is added after this, so restoring the state neither
    // writes the preference again nor calls `changed`.
    toggle.SetState(Preferences::Shared().Integer(preference) == 1, false);
    toggle.OnValueChanged.Add([preference, changed = std::move(changed)](bool isOn) {
        Preferences::Shared().Set(preference, isOn ? 1 : 0);
        changed(isOn);
    });
}

// The series exists for this race alone and its ID is a placeholder. Its colours and its one
// circuit are set before Initialize, and the lap count before the party is made. The weather is
// drawn last, as it needs the party's circuit.
void DebugSerieSelection::StartRace() {
    constexpr std::uint16_t NoSerie = 999;
    const auto serie = std::make_shared<SerieData>();
    serie->ID = NoSerie;
    serie->TrackIDs = {_debugTrackID};
    serie->GradientColor = {BadgeColor, BadgeColor};
    serie->Initialize();
    // The circuit keeps them until the game ends.
    TrackDatabase::GetInstance()->GetDataByID(_debugTrackID)->LapCount = _debugLapCount;
    const auto party = Engine::MakeShare<Parties::SerieParty>(serie);
    party->WeatherType = DrawWeather(*serie, *party->GetTrack());
    Service::ServiceLocator::Current().Need<Parties::IPartyService>()->Host(party);
    _matchmakingSequencer->ExecuteCommands();
}

}  // namespace Orvane
