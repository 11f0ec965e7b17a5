/*
 * Binds one button to one pace of a bike's strategy. Load hooks Show to the strategy's change
 * signal and calls it once by hand, so the look follows the mode in force and not the finger. Tap
 * sets the mode on the strategy, and a change it makes is drawn when the signal comes back to
 * Show. The feedback lies apart in Select and Punch, because a tap, an exhausted rider and the end
 * of an attack need different shares of it.
 */
#include "game/race_presentation/hud/RacePaceButton.h"

#include <utility>

#include "engine/animation/Tweens.h"
#include "engine/input/Haptics.h"
#include "engine/scene/Register.h"
#include "game/bike/model/PaceModes.h"
#include "game/bike/model/RacePaceVehicle.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RacePaceButton);

namespace {

constexpr float OpacityInAttack = 0.3f;

}  // namespace

void RacePaceButton::OnStarted() {
    const PaceRow& pace = RowOf(_paceMode);
    _icon->Text = pace.Symbol;
    // Load may have run already. Then Show has set the colour of the mode in force, which must
    // stay.
    if (!_bike) _active->Color = pace.Color;
}

void RacePaceButton::Load(Vehicle::BikeControllerComponent& bike) {
    _bike = &bike;
    RacePaceStrategy& strategy = bike.RacePaceVehicle().Strategy;
    strategy.OnPaceModeChanged.Add(*this, &RacePaceButton::Show);
    Show(strategy.CurrentMode());
    // Without this condition each of a rider's pace buttons would raise its event and buzz for the
    // same exhaustion.
    if (_paceMode == PaceMode::Fast)
        bike.RacePaceVehicle().OnExhausted.Add(*this, &RacePaceButton::SelectUnasked);
}

// Under a yellow flag everybody saves his strength.
void RacePaceButton::Show(PaceMode mode) {
    // He goes on at another pace than before it.
    const bool isAfterAttack = std::exchange(_isInAttack, mode == PaceMode::Attack);
    // From Attack to Eco the exchange yields true, and only the button set to Eco punches.
    if (isAfterAttack && mode == _paceMode) Punch();
    const bool isActive =
        mode == _paceMode || (mode == PaceMode::YellowFlag && _paceMode == PaceMode::Eco);
    _active->GetObject().SetActive(isActive);
    _active->Color = UIColors::GetPaceModeColor(mode);
    _colors->SetToggled(isActive);
    _flag->SetToggled(mode == PaceMode::YellowFlag);
    _look->Opacity = mode == PaceMode::Attack ? OpacityInAttack : 1;
}

void RacePaceButton::Tap() {
    if (!IsInteractable || !_bike) return;
    // Raised before the mode is checked, so an order refused during an attack still reaches the
    // listeners.
    OnPlayerOrder.Raise();
    RacePaceStrategy& strategy = _bike->RacePaceVehicle().Strategy;
    const PaceMode mode = strategy.CurrentMode();
    if (mode == PaceMode::Attack || mode == PaceMode::YellowFlag) return;
    strategy.SetMode(_paceMode);
    Select();
}

void RacePaceButton::Select() {
    _onModeSelected.Raise();
    Engine::Haptics::Play(Engine::HapticPreset::MediumImpact);
}

// Nobody has tapped it, so nobody is looking at it.
void RacePaceButton::SelectUnasked() {
    Select();
    Punch();
}

void RacePaceButton::Punch() {
    // A new punch begun halfway through an old one would start from a swollen scale.
    _punch.CompleteQuietly();
    // The tutorial stops the race when a rider's strength has run out.
    _punch =
        Engine::Tweens::PunchScale(GetObject(), {0.25f, 0.25f, 0}, 0.5f, {}, {.IsUnscaled = true});
}

void RacePaceButton::OnPointerDown(const Engine::PointerEvent& event) {
    Control::OnPointerDown(event);
    Tap();
}

}  // namespace Orvane::Race::UI
