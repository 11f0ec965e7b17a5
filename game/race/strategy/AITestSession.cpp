#include "game/race/strategy/AITestSession.h"

#include "engine/base/Random.h"

namespace Orvane::Race {

namespace {

constexpr float FirstDelay = 15;   // s, at most, of the first rider
constexpr float SecondDelay = 45;  // of the other one, who leaves after that of the first

}  // namespace

AITestSession::AITestSession(const AIDriveMode::Bikes& bikes, const StartBike& startBike) {
    for (std::size_t i = 0; i < bikes.size(); ++i) {
        const float delay = Engine::Random::Shared().Float(i == 0 ? 0 : FirstDelay,
                                                           i == 0 ? FirstDelay : SecondDelay);
        const auto timer = Engine::MakeShare<Timer::CountdownTimer>(*this, delay);
        timer->OnTimerStop.Add(*this, [bike = bikes[i], startBike] {
            if (bike) startBike(bike->RacingVehicle());
        });
        timer->Start();
    }
}

}  // namespace Orvane::Race
