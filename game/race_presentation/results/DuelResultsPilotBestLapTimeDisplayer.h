#pragma once

#include <optional>

#include "game/cards/display/PilotDisplayer.h"

namespace Orvane::Race::DuelResults {

/// A rider's best lap: his time, or how far he was from the fastest.
class DuelResultsPilotBestLapTimeDisplayer final : public Engine::Component {
public:
    /// Laps count from 0, times are in seconds. Who has no lap has no time.
    Engine::Task<> Load(Engine::Share<Pilot> pilot, int lapIndex, std::optional<float> bestLapTime,
                        std::optional<float> referenceTime);

private:
    Engine::Ref<Orvane::PilotDisplayer> _pilotDisplayer;
    Engine::Ref<Engine::Label> _lapIndexText;
    Engine::Ref<Engine::Label> _timeText;

    BOOST_DESCRIBE_CLASS(DuelResultsPilotBestLapTimeDisplayer, (Component), (), (),
                         (_pilotDisplayer, _lapIndexText, _timeText))
};

}  // namespace Orvane::Race::DuelResults
