/*
 * Moves a spin through its phases: Idle, Spinning while the button is held, Selecting once the
 * draw is booked, Shown when the reward may be collected, then Idle again. Pressing, releasing and
 * collecting do nothing outside their own phase. The look is computed from phase, wheel, tokens
 * and token choice, so these are changed first and ShowLook comes after. The animation reports
 * back through OnStopped, which starts ShowReward.
 */
#include "game/economy/wheel/WheelSpinUIController.h"

#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "game/economy/wheel/BookSpin.h"
#include "game/records/CurrencyData.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"

namespace Orvane::WheelSpin {

REGISTER_COMPONENT(WheelSpinUIController);

void WheelSpinUIController::OnCreated() {
    _config.emplace(static_cast<std::int32_t>(_slots.size()));
    const auto refresh = [this] { Refresh(); };
    Record<DailyData>().OnBecomeDirty.Add(*this, refresh);
    Record<CurrencyData>().OnBecomeDirty.Add(*this, refresh);
    _animation->OnStopped.Add(*this, [this] { ShowReward().Forget("what the wheel has given"); });
}

void WheelSpinUIController::Init() {
    _phase = SpinPhase::Idle;
    _isTokenChosen = false;
    _selector->SetActive(false);
    _animation->Init();
    _rider->ResetAnimation();
    ShowConfig();
}

void WheelSpinUIController::Refresh() {
    // Outside Idle the slots must stay as they are, because the wheel is heading for the reward in
    // one of them.
    if (_phase == SpinPhase::Idle && GetObject().IsActiveInScene()) ShowConfig();
}

void WheelSpinUIController::ShowConfig() {
    const WheelConfigData& config = _config->LoadConfig();
    for (const WheelEntryData& entry : config.Entries)
        _slots[static_cast<std::size_t>(entry.SlotIndex)]->Bind(entry.Reward);
    _ui->SetView(!config.Free);
    ShowLook();
}

void WheelSpinUIController::ShowLook() {
    _ui->Show(LookOf(_phase, _config->Config().Free, Record<CurrencyData>().PremiumWheelSpin,
                     _isTokenChosen));
}

void WheelSpinUIController::OnFrame() {
    const bool canStop = _phase == SpinPhase::Spinning && _animation->CanStopSpin();
    // Only switched on here; Init, CancelSpin and ShowReward switch it off.
    if (canStop) _selector->SetActive(true);
    _ui->ShowLetGo(canStop);
}

void WheelSpinUIController::OnPremiumTokenBuyClicked() {
    _isTokenChosen = true;
    ShowLook();
}

void WheelSpinUIController::OnSpinButtonDown() {
    if (_phase != SpinPhase::Idle) return;
    _phase = SpinPhase::Spinning;
    ShowLook();
    _rider->RideAnimation();
    _animation->StartSpinLoop();
}

void WheelSpinUIController::OnSpinButtonUp() {
    if (_phase != SpinPhase::Spinning) return;
    if (_animation->CanStopSpin()) {
        const WheelSpinResult result = _config->GetSpinResult();
        _phase = SpinPhase::Selecting;
        // Booking is tried only after a successful draw. A failed draw or a refused booking ends
        // like a button let go too early: in the cancelling below.
        if (result.Success && BookSpin(_config->Config().Free, result.Entry.Reward)) {
            // Must be set before the wheel runs out, since ShowReward dereferences it.
            _spinResult = _slots[static_cast<std::size_t>(result.Entry.SlotIndex)];
            ShowLook();
            return _animation->SpinToReward(_spinResult->GetObject());
        }
    }
    CancelSpin();
    _rider->ResetAnimation();
    _animation->CancelSpin();
    ShowConfig();
}

void WheelSpinUIController::CancelSpin() {
    _phase = SpinPhase::Idle;
    // Outdates a ShowReward that still waits for its button, so that it can't set Shown after the
    // return to Idle.
    _showing.Drop();
    _selector->SetActive(false);
}

Engine::Task<> WheelSpinUIController::ShowReward() {
    constexpr float UntilButton = 0.9f;  // s
    const auto run = _showing.Begin();
    _selector->SetActive(false);
    _rider->StandUpAnimation();
    for (const Engine::Ref<WheelSpinRewardView>& slot : _slots)
        if (slot.Get() != _spinResult.Get()) slot->Withdraw();
    _spinResult->Present();
    OnRewardShown.Raise();
    co_await Engine::GameDelay(UntilButton);
    if (run.IsOutdated()) co_return;
    _phase = SpinPhase::Shown;
    ShowLook();
}

void WheelSpinUIController::OnCollectButtonPressed() {
    if (_phase != SpinPhase::Shown) return;
    // Phase and token choice go back before ShowConfig, whose look depends on both.
    _phase = SpinPhase::Idle;
    _isTokenChosen = false;
    _rider->ResetAnimation();
    _animation->ReturnBikeToIdlePosition();
    CollectSpin(false);
    ShowConfig();
}

}  // namespace Orvane::WheelSpin
