/*
 * Load fits the gauge to a bike: with stamina, two bars split at the attack threshold; without it,
 * one bar for risk. From then on OnLate reads the bike anew each time and picks one of three
 * displays: zeros for a rider who is out, stamina or risk. Values are pulled, while the yellow
 * flag comes by event and is remembered for the colours.
 */
#include "game/race_presentation/hud/StaminaGaugeUI.h"

#include "engine/scene/Register.h"
#include "game/bike/model/PaceModes.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/core/constants/UIColors.h"
#include "game/core/utils/MathExtensions.h"
#include "game/race/tips/TipContextSystem.h"
#include "game/race/track/RaceYellowFlagManager.h"
#include "game/race_presentation/hud/StaminaParts.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(StaminaGaugeUI);

void StaminaGaugeUI::Load(Vehicle::BikeControllerComponent& bike) {
    _bike = &bike;
    bike.RacePaceVehicle().OnExhausted.Add(*this, &TipContextSystem::NotifyStaminaReachedZero);
    const bool hasStamina = bike.RacePaceVehicle().IsActive();
    // The table holds per cent, so 30 becomes 0.3. Without stamina, 1 gives the whole width to the
    // base bar and hides the attack bar.
    _threshold = hasStamina ? BalancingData::Get().staminaLowerThreshold / 100 : 1;
    _staminaIcon->SetActive(hasStamina);
    _riskIcon->GetObject().SetActive(!hasStamina);
    // The bars share the room as their values do.
    const auto place = [this](Engine::Slider& bar, float from, float to) {
        Engine::RectTransform& rect = Engine::RectTransform::Of(bar.GetObject());
        rect.SetAnchors({from, 0}, {to, 1});
        // Only the inner ends give way: at a threshold of 0.3 and a gap of 8, the base ends 4
        // before it and the attack bar begins 4 after it.
        rect.SetOffsets({from > 0 ? _gap / 2 : 0, 0}, {to < 1 ? -_gap / 2 : 0, 0});
        // A bar without width, such as the one from 1 to 1, is switched off.
        bar.GetObject().SetActive(to > from);
    };
    place(*_base, 0, _threshold);
    place(*_attack, _threshold, 1);
    if (_mark) {
        _mark->SetAnchors({_threshold, 0}, {_threshold, 1});
        _mark->GetObject().SetActive(_threshold > 0 && _threshold < 1);
    }
    RaceYellowFlagManager::OnSectorYellowFlag.Add(
        *this, [this](int, bool isYellow) { _isInYellowFlag = isYellow; });
}

void StaminaGaugeUI::OnLate() {
    // Nothing can be read before Load has set the bike.
    if (!_bike) return;
    // Asked first, so that a rider who is out shows zero whether he had stamina or risk.
    if (_bike->RacingVehicle().IsDNF()) {
        _base->SetSilently(0);
        _attack->SetSilently(0);
        _percentageText->Text = "0";
        if (_trend) _trend->GetObject().SetActive(false);
    } else if (_bike->RacePaceVehicle().IsActive()) {
        ShowStamina();
    } else {
        ShowRisk();
    }
}

void StaminaGaugeUI::ShowStamina() {
    const RacePaceVehicle& rider = _bike->RacePaceVehicle();
    const float stamina = rider.StaminaNormalized();
    // With stamina 0.65 and threshold 0.3 the base is full, and the attack bar shows 0.35 / 0.7 =
    // 0.5.
    const StaminaParts parts = StaminaParts::Of(stamina, _threshold);
    _base->SetSilently(parts.Base);
    _attack->SetSilently(parts.Attack);
    _percentageText->Text = Utils::ToPercentage(stamina);
    if (_trend) {
        // A full gauge has no way to move, so the arrow is hidden.
        _trend->GetObject().SetActive(stamina < 1);
        _trend->Text =
            rider.IsLosingStamina() ? "keyboard_double_arrow_left" : "keyboard_double_arrow_right";
    }

    const PaceMode mode = rider.Strategy.CurrentMode();
    const Engine::Color color = UIColors::GetPaceModeColor(mode);
    const bool isAttacking = mode == PaceMode::Attack;
    // Full stamina lights the attack bar in the attack colour before the attack begins, but not
    // under a yellow flag.
    const bool isReady = stamina >= 1 && !_isInYellowFlag;
    // During an attack the base turns to faint white, so that the attack bar stands out.
    _baseFill->Color = isAttacking ? Engine::Color{1, 1, 1, 0.3f} : color;
    _attackFill->Color = isAttacking || isReady ? UIColors::AttackModeColor : color;
}

void StaminaGaugeUI::ShowRisk() {
    const float risk = _bike->RacePaceVehicle().Risk.CurrentValueNormalized();
    // The bar is held within 0 and 1, while the text gets the risk as it is.
    _base->SetSilently(std::clamp(risk, 0.0f, 1.0f));
    _percentageText->Text = Utils::ToPercentage(risk);
    // Two blends meet at 0.5: a risk of 0.25 lies halfway from the high to the medium colour, 0.75
    // halfway from medium to low. Above 1 the low colour stays.
    _baseFill->Color = risk < 0.5f
                           ? Lerp(UIColors::HighTireHealth, UIColors::MediumTireHealth, risk * 2)
                           : Lerp(UIColors::MediumTireHealth, UIColors::LowTireHealth,
                                  std::min(risk * 2 - 1, 1.0f));
    _riskIcon->Color = _percentageText->Color = _baseFill->Color;
}

}  // namespace Orvane::Race::UI
