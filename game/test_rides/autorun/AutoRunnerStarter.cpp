/*
 * Lets a menu choose how many races to run by themselves and which type of series to plan, then
 * hands both to the runner service. The choices live in this component until Run copies them over,
 * so changing them later doesn't touch a run already started. The label and the dropdown may both
 * be absent, and the defaults then still work.
 */
#include "game/test_rides/autorun/AutoRunnerStarter.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/autorun/IAutoRunnerService.h"
#include "game/test_rides/autorun/AutoRunCheckEvent.h"

namespace Orvane::Race {

REGISTER_COMPONENT(AutoRunnerStarter);

using Telemetry::Utils::PlannedSeriesType;

void AutoRunnerStarter::OnCreated() {
    EventBus<AutoRunCheckEvent>::Raise();
}

void AutoRunnerStarter::OnStarted() {
    SetRacesCount(_racesCount);
    if (_seriesTypeDropdown) FillDropdown();
}

void AutoRunnerStarter::SetRacesCount(int count) {
    // Decrementing at 1 gives max(0, 1) = 1, so a run has at least one race.
    _racesCount = std::max(count, 1);
    if (_racesCountText) _racesCountText->SetText(std::to_string(_racesCount));
}

void AutoRunnerStarter::FillDropdown() {
    _seriesTypeDropdown->Clear();
    for (const auto& plan : Engine::EnumEntries<PlannedSeriesType>())
        _seriesTypeDropdown->Add({.Text = std::string(plan.Name)});
    // The position in the list is taken for the enum's value, here and in OnDropdownValueChanged,
    // so the values must count up from 0 in the order of the entries. The handler is added last,
    // so that filling the list can't reach it.
    _seriesTypeDropdown->SetSilently(static_cast<int>(_plannedSeriesType));
    _seriesTypeDropdown->Changed.Add(*this, [this](int index) { OnDropdownValueChanged(index); });
}

void AutoRunnerStarter::OnDropdownValueChanged(int index) {
    _plannedSeriesType = static_cast<PlannedSeriesType>(index);
    Engine::Log::Info(
        fmt::format("Planned series type set to: {0}", Engine::EnumName(_plannedSeriesType)));
}

void AutoRunnerStarter::Run() {
    const auto runner = Service::ServiceLocator::Current().Need<IAutoRunnerService>();
    // Count and type go in before the start, which takes no arguments.
    runner->RegisterRaces(_racesCount);
    runner->PlannedSeriesType = _plannedSeriesType;
    runner->StartAutoRunner();
}

}  // namespace Orvane::Race
