#pragma once

#include <optional>

#include "game/bike/timers/QualifyingPilotResult.h"
#include "game/cards/display/PilotDisplayer.h"

namespace Orvane::Race {

/// A rider's line on the board of a qualifying.
class QualifPilotResultDisplayer : public Engine::Component {
public:
    /// Without a best time he is the fastest himself, and shows his own.
    Engine::Task<> Load(Engine::Share<QualifyingPilotResult> result,
                        std::optional<double> firstPositionTime);

private:
    Engine::Ref<Orvane::PilotDisplayer> _pilotDisplayer;
    Engine::Ref<Engine::Label> _positionText;
    Engine::Ref<Engine::Label> _qualifyingStatsText;
    Engine::Ref<Engine::Label> _timeText;
    Engine::Ref<Engine::Object> _great;
    Engine::Ref<Engine::Object> _faulty;

    BOOST_DESCRIBE_CLASS(QualifPilotResultDisplayer, (Component), (), (),
                         (_pilotDisplayer, _positionText, _qualifyingStatsText, _timeText, _great,
                          _faulty))
};

}  // namespace Orvane::Race
