#include "game/test_rides/SkilledPlayer.h"

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/race/track/RaceYellowFlagManager.h"
#include "game/terms/PaceMode.h"

namespace Orvane::Race {

REGISTER_COMPONENT(SkilledPlayer);

namespace {

constexpr float TimeToThink = 1;  // s between two looks at the riders
constexpr float Tired = 0.08f;    // of all stamina: a little more than forces him to slow down
constexpr float Rested = 0.3f;    // for who doesn't wait for an attack

}  // namespace

void SkilledPlayer::OnCreated() {
    // As long as the button for attacks is locked.
    RaceYellowFlagManager::OnSectorYellowFlag.Add(
        *this, [this](int, bool isYellow) { _isInYellowFlag = isYellow; });
}

void SkilledPlayer::Lead(std::vector<Engine::Ref<Vehicle::BikeControllerComponent>> riders) {
    _riders = std::move(riders);
}

void SkilledPlayer::OnFrame() {
    _sinceOrders += Engine::Time::FrameTime();
    if (_sinceOrders < TimeToThink) return;
    _sinceOrders = 0;
    for (const Engine::Ref<Vehicle::BikeControllerComponent>& rider : _riders)
        Direct(*rider);
}

// Pushes until he is tired, rests until he may attack, and attacks as soon as he can.
void SkilledPlayer::Direct(Vehicle::BikeControllerComponent& rider) const {
    RacePaceVehicle& pace = rider.RacePaceVehicle();
    const PaceMode now = pace.Strategy.CurrentMode();
    if (now == PaceMode::Attack) return;
    if (!IsSteady && !_isInYellowFlag && rider.CurrentBrake() <= 0 && pace.AttemptAttack()) return;
    const PaceMode rest = IsSteady ? PaceMode::Fast : PaceMode::Eco;
    const float enough = now != rest ? Tired : IsSteady ? Rested : 1;
    const PaceMode wanted = pace.StaminaNormalized() < enough ? rest : PaceMode::Push;
    if (wanted != now) pace.Strategy.SetMode(wanted);
}

}  // namespace Orvane::Race
