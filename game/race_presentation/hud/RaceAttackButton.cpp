#include "game/race_presentation/hud/RaceAttackButton.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/base/Time.h"
#include "engine/input/Haptics.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/core/debug_menu/DebugSettingsHandler.h"
#include "game/race/model/RacePaceVehicle.h"
#include "game/race/track/RaceYellowFlagManager.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceAttackButton);

void RaceAttackButton::Load(Vehicle::BikeControllerComponent& bike) {
    _bike = &bike;
    RacePaceVehicle& rider = bike.RacePaceVehicle();
    rider.OnAttackAvailable.Add(*this, &RaceAttackButton::OnAttackAvailableChanged);
    rider.Strategy.OnPaceModeChanged.Add(*this, &RaceAttackButton::OnPaceModeChanged);
    RaceYellowFlagManager::OnSectorYellowFlag.Add(*this, [this](int, bool isYellow) {
        _isInYellowFlag = isYellow;
        _isAvailable = _bike && _bike->RacePaceVehicle().CanAttack();
        Show();
    });
    _isAvailable = rider.CanAttack();
    Show();
    DebugSettingsHandler::RegisterSetting(DebugSettingButtonData{
        .Id = "STAMINA",
        .Category = DebugSettingCategory::Pilot,
        .Label = "Refill the stamina of both riders",
        .OnButtonPressed = {[] {
            for (const auto& button : Engine::Scenes::FindAll<RaceAttackButton>())
                button->DebugRefillStamina();
        }}});
}

void RaceAttackButton::OnAttackAvailableChanged(bool isAvailable) {
    if (_isInAttack) return;
    _isAvailable = isAvailable;
    Show();
}

// After an attack it stays locked until the rider tells that he can again.
void RaceAttackButton::OnPaceModeChanged(PaceMode mode) {
    DropWish();  // there is a newer order
    if (_isInAttack) _isAvailable = false;
    _isInAttack = mode == PaceMode::Attack;
    Show();
}

void RaceAttackButton::Show() {
    const bool isReady = _isAvailable && !_isInYellowFlag;
    _attacking->SetActive(_isInAttack);
    _ready->SetActive(isReady && !_isInAttack);
    _locked->SetActive(!isReady && !_isInAttack);
    _charge->GetObject().SetActive(_locked->IsActive() && _bike->RacePaceVehicle().IsActive());
}

void RaceAttackButton::OnLate() {
    Control::OnLate();
    if (!_bike) return;
    if (Engine::Time::GameTime() < _wantedUntil) _bike->RacePaceVehicle().AttemptAttack();
    if (!_charge->GetObject().IsActive()) return;
    const float needed = std::max(BalancingData::Get().staminaUpperThreshold / 100, 0.01f);
    _charge->SetSilently(std::min(_bike->RacePaceVehicle().StaminaNormalized() / needed, 1.0f));
}

bool RaceAttackButton::IsReadyIn(float seconds) const {
    const RacePaceVehicle& rider = _bike->RacePaceVehicle();
    const float stamina = rider.StaminaNormalized() * 100;
    return stamina + rider.Strategy.StaminaRate() * seconds >=
           BalancingData::Get().staminaUpperThreshold;
}

void RaceAttackButton::DebugRefillStamina() {
    if (_bike) _bike->RacePaceVehicle().DebugRefillStamina();
}

// Who presses too early feels that he has met it, and sees what is missing. If that is little, the
// attack follows by itself.
void RaceAttackButton::HandleClick() {
    if (!IsInteractable || !_bike) return;
    OnPlayerOrder.Raise();
    if (_isInAttack) return;
    if (!_bike->RacePaceVehicle().AttemptAttack()) {
        constexpr float Patience = 8;  // s
        const bool isSoon = IsReadyIn(Patience);
        if (isSoon) _wantedUntil = Engine::Time::GameTime() + Patience;
        GetObject().Get<Engine::Animator>()->Play("InVain");
        OnTooEarly.Raise(isSoon);
    }
    Engine::Haptics::Play(Engine::HapticPreset::HeavyImpact);
}

}  // namespace Orvane::Race::UI
