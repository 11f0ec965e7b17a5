#pragma once

#include <map>
#include <set>

#include "engine/scene/Template.h"
#include "game/bike/vehicle/RacingVehicle.h"
#include "game/competition/track/TrackDisplayer.h"
#include "game/core/timer/LoopingTimer.h"
#include "game/race_presentation/hud/ParticipantPilotLineDisplayer.h"
#include "game/race_presentation/hud/RaceGaps.h"

namespace Orvane::Race::UI {

/// All riders in the order of the race. A tap adds their names and tyres.
class RaceLeaderboardDisplayer final : public Engine::Component {
public:
    /// Shows the grid until the race runs.
    void Load();
    void ToggleDetails();
    /// When something else needs the room.
    void HideDetails();
    bool IsOpen() const { return _hasDetails; }

private:
    void Refresh();
    void ShowDetails();
    std::optional<float> GapOf(const Vehicle::RacingVehicle& vehicle) const;

    Engine::Share<Engine::Template> _line;
    Engine::Ref<Engine::Object> _entries;
    float _narrowWidth = 148;
    float _wideWidth = 452;                   // with details
    float _lapWidth = 170;                    // more where laps count
    Engine::Ref<Engine::Object> _yellowFlag;  // beside all lines

    Engine::Ref<Engine::Object> _arrowToOpen;
    Engine::Ref<Engine::Object> _arrowToClose;
    Engine::Ref<RaceGaps> _gaps;         // none in a qualifying
    Engine::Ref<TrackDisplayer> _track;  // below them, with details
    std::vector<Engine::Ref<ParticipantPilotLineDisplayer>> _lines;
    Engine::Share<Timer::LoopingTimer> _refresh;
    bool _hasDetails = false;
    std::map<const Pilot*, int> _lastPositions;
    std::set<const Vehicle::RacingVehicle*> _crashesShown;  // only compared

    BOOST_DESCRIBE_CLASS(RaceLeaderboardDisplayer, (Component), (ToggleDetails, HideDetails), (),
                         (_line, _entries, _narrowWidth, _wideWidth, _lapWidth, _yellowFlag, _track,
                          _arrowToOpen, _arrowToClose))
};

}  // namespace Orvane::Race::UI
