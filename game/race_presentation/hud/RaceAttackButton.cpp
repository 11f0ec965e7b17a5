/*
 * Shows whether a rider can attack and passes the player's press on to him. Signals about his
 * stamina, his pace mode and yellow flags all end in Show, which works the picture out anew; the
 * charge alone is followed frame by frame. HandleClick asks the rider again instead of trusting
 * what is shown. Load has to come first, as Show uses the bike unchecked.
 */
#include "game/race_presentation/hud/RaceAttackButton.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/input/Haptics.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/core/debug_menu/DebugSettingsHandler.h"
#include "game/race/track/RaceYellowFlagManager.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceAttackButton);

void RaceAttackButton::Load(Vehicle::BikeControllerComponent& bike) {
    _bike = &bike;
    RacePaceVehicle& rider = bike.RacePaceVehicle();
    rider.OnAttackAvailable.Add(*this, [this](bool) { Show(); });
    rider.Strategy.OnPaceModeChanged.Add(*this, &RaceAttackButton::OnPaceModeChanged);
    RaceYellowFlagManager::OnSectorYellowFlag.Add(*this, [this](int, bool isYellow) {
        _isInYellowFlag = isYellow;
        Show();
    });
    Show();
    DebugSettingsHandler::RegisterSetting(DebugSettingButtonData{
        .Id = "STAMINA",
        .Category = DebugSettingCategory::Pilot,
        .Label = "Refill the stamina of both riders",
        .OnButtonPressed = {[] {
            // Looked up at the press and not captured, so the setting reaches the buttons that
            // exist then, those of both riders.
            for (const auto& button : Engine::Scenes::FindAll<RaceAttackButton>())
                button->DebugRefillStamina();
        }}});
}

void RaceAttackButton::OnPaceModeChanged(PaceMode mode) {
    _isInAttack = mode == PaceMode::Attack;
    Show();
}

void RaceAttackButton::Show() {
    const bool isReady = _bike->RacePaceVehicle().CanAttack() && !IsUnderFlag();
    // Exactly one of the three pictures is on: an attack under way comes before readiness, and
    // what is neither is locked.
    _attacking->SetActive(_isInAttack);
    _ready->SetActive(isReady && !_isInAttack);
    _locked->SetActive(!isReady && !_isInAttack);
    _charge->GetObject().SetActive(_locked->IsActive() && _bike->RacePaceVehicle().IsActive());
}

void RaceAttackButton::OnLate() {
    Control::OnLate();
    if (!_bike || !_charge->GetObject().IsActive()) return;
    // A threshold of 40 percent makes 0.4, so a stamina of 0.3 fills three quarters. The floor of
    // 0.01 keeps the division from meeting zero.
    const float needed = std::max(BalancingData::Get().staminaUpperThreshold / 100, 0.01f);
    _charge->SetSilently(std::min(_bike->RacePaceVehicle().StaminaNormalized() / needed, 1.0f));
}

// His own may still be out when another sector's has gone in.
bool RaceAttackButton::IsUnderFlag() const {
    return _isInYellowFlag ||
           _bike->RacePaceVehicle().Strategy.CurrentMode() == PaceMode::YellowFlag;
}

void RaceAttackButton::DebugRefillStamina() {
    if (_bike) _bike->RacePaceVehicle().DebugRefillStamina();
}

// Who presses too early feels that he has met it, and sees what is missing; "Auto" goes on.
void RaceAttackButton::HandleClick() {
    if (!IsInteractable || !_bike || IsUnderFlag()) return;
    RacePaceVehicle& rider = _bike->RacePaceVehicle();
    // Raised during an attack too, though the press then changes nothing else.
    if (_isInAttack || rider.CanAttack()) OnPlayerOrder.Raise();
    if (_isInAttack) return;
    if (!rider.AttemptAttack()) {
        GetObject().Get<Engine::Animator>()->Play("InVain");
        OnTooEarly.Raise();
    }
    // Reached whether the attack began or not.
    Engine::Haptics::Play(Engine::HapticPreset::HeavyImpact);
}

}  // namespace Orvane::Race::UI
