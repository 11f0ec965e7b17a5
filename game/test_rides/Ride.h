#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/race/track/Circuit.h"
#include "game/test_rides/RaceDriver.h"
#include "game/test_rides/RideFalls.h"
#include "game/test_rides/RideParty.h"
#include "game/test_rides/RideWatch.h"

namespace Orvane::Race {

/// What ./play --ride asks for.
struct RideOptions {
    std::string Circuit;
    int Bikes = 22;
    int Laps = 0;  // 0: as many as the circuit has in a duel
    std::uint16_t Series = 1;
    WeatherType Weather = WeatherType::SUNNY;
    std::optional<TireType> Tyres;  // of the player's riders
    std::optional<TireType> RivalTyres;
    float Strength = 1;            // of the player's team against the rival's
    bool IsIdle = false;           // the player gives no orders
    bool IsSkilled = false;        // he gives better ones than the autopilot
    std::optional<PaceMode> Pace;  // at which all ride, without tiring
    bool AllFall = false;          // once each, to see how they land
};

/// A race without the rest of the game: for tuning, for measurements and to look at.
class Ride : public Engine::Component {
public:
    static constexpr std::string_view Scene = "Ride";
    static inline RideOptions Options;
    static Engine::Signal<const RideReport&>& OnEnded();

    void OnStarted() override;
    void OnFrame() override;
    void OnDestroyed() override;

private:
    Engine::Task<> Run();
    Engine::Task<> Begin();
    void MakeParty();
    void WatchRace();
    void KeepPace(PaceMode pace) const;
    void End();
    RideReport Report() const;

    Engine::Share<RideParty> _party;
    Engine::Ref<Circuit> _circuit;
    Engine::Ref<RaceDriver> _driver;
    Engine::Ref<RideWatch> _watch;
    Engine::Ref<RideFalls> _falls;  // while all fall
    double _startOfWork = 0;        // s of the process's own time
    bool _isRunning = false;

    BOOST_DESCRIBE_CLASS(Ride, (Component), (), (), ())
};

}  // namespace Orvane::Race
