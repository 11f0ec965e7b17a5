#pragma once

#include "engine/ui/Dropdown.h"
#include "engine/ui/Label.h"
#include "game/race/autorun/PlannedSeriesType.h"

namespace Orvane::Race {

/// Where testers start races that run by themselves. Whenever the menu opens, a run that has had
/// its races ends.
class AutoRunnerStarter final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"RacesCountText", "SeriesTypeDropdown"};

    void IncrementRacesCount() { SetRacesCount(_racesCount + 1); }
    void DecrementRacesCount() { SetRacesCount(_racesCount - 1); }
    void Run();

    void OnCreated() override;
    void OnStarted() override;

private:
    void SetRacesCount(int count);
    void FillDropdown();
    void OnDropdownValueChanged(int index);

    Engine::Ref<Engine::Label> _racesCountText;
    Engine::Ref<Engine::Dropdown> _seriesTypeDropdown;
    int _racesCount = 1;
    Telemetry::Utils::PlannedSeriesType _plannedSeriesType =
        Telemetry::Utils::PlannedSeriesType::Random;

    BOOST_DESCRIBE_CLASS(AutoRunnerStarter, (Component),
                         (IncrementRacesCount, DecrementRacesCount, Run), (),
                         (_racesCountText, _seriesTypeDropdown))
};

}  // namespace Orvane::Race
