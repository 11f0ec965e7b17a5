/*
 * Fills and runs the panel of one of the player's riders. Load finds the bike through the party,
 * hands it to the smaller displays and subscribes to its signals; a looping timer polls the tyres
 * besides. An order to attack or to change the pace passes through takeOver and ends the
 * autopilot. The panel closes in one of two ways: OnFinished puts the final place where the
 * controls were, while OnDNF and OnCrashShown dim and then hide them. Both ways dispose of the
 * timer.
 */
#include "game/race_presentation/hud/RacePilotView.h"

#include "engine/animation/Tweens.h"
#include "engine/base/Error.h"
#include "engine/input/Haptics.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/bike/model/PilotRaceProperties.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/model/RaceTires.h"
#include "game/core/events/EventBus.h"
#include "game/core/time/TimeExtensions.h"
#include "game/core/utils/IntExtensions.h"
#include "game/race/RaceManager.h"
#include "game/race/parties/IPartyService.h"
#include "game/race_presentation/cameras/RaceCameraController.h"
#include "game/race_presentation/cameras/RaceCameraFocusEvent.h"
#include "game/race_presentation/hud/PlacesShownEvent.h"
#include "game/tables/cards/DrinkData.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RacePilotView);

namespace {

constexpr float PanelRefreshSeconds = 0.5f;
constexpr float OutOpacity = 0.5f;
constexpr float NoticeSeconds = 3;
constexpr float LongNoticeSeconds = 8;  // of what nobody has asked for

}  // namespace

void RacePilotView::Load() {
    _party = Parties::CurrentParty();
    const Pilot* const pilot = _party->GetPlayerParticipantPilot(_pilot).Rider;
    // Everything below uses the bike without asking again, so a missing one has to stop the
    // loading here.
    if (!pilot || !pilot->BikeController())
        throw Engine::InvalidOperation("One of the player's riders has no bike.");
    _bike = pilot->BikeController();
    _number->Show(*pilot);
    _name->Text = pilot->Data->ShortName;
    _stamina->Load(*_bike);
    _speed->Load(*_bike);
    _attack->Load(*_bike);
    _attackTarget->Load(*_bike);
    // SetAutoPilot returns at once if nothing changes, so every order may call this, also while
    // the player leads the rider himself.
    const auto takeOver = [this] { SetAutoPilot(false); };
    _attack->OnPlayerOrder.Add(*this, takeOver);
    for (const Engine::Ref<RacePaceButton>& pace : _paces) {
        pace->Load(*_bike);
        pace->OnPlayerOrder.Add(*this, takeOver);
    }
    if (_pitstop) _pitstop->Load(*_bike);
    if (_stability) _stability->Load(*_bike);
    for (RaceTire* tire : {&_bike->RaceTires().FrontTire, &_bike->RaceTires().RearTire})
        tire->OnRaceTireStateChanged.Add(*this, &RacePilotView::OnTireStateChanged);
    _bike->RacePaceVehicle().OnExhausted.Add(
        *this, [this] { ShowStrength("Race.Exhausted", LongNoticeSeconds); });
    _attack->OnTooEarly.Add(*this, [this] { ShowStrength("Race.TooWeak", NoticeSeconds); });
    // Who asked too early may be strong enough a moment later.
    _bike->RacePaceVehicle().Strategy.OnPaceModeChanged.Add(*this, [this](PaceMode mode) {
        // An attack that does begin makes the notice of missing strength untrue, so it ends before
        // its time.
        if (mode == PaceMode::Attack && _strengthTimer) _strengthTimer->Stop();
    });
    ShowDrink().Forget("a rider's drink");
    ShowPortrait().Forget("a rider's portrait");

    Vehicle::RacingVehicle& vehicle = _bike->RacingVehicle();
    vehicle.OnFinishedRace.Add(*this, &RacePilotView::OnFinished);
    // A team mate's finish can change who leads, so it recolours this panel too. ShowStanding does
    // nothing until this rider's own place is on show.
    for (const Engine::Share<Pilot>& rider : _party->Player()->Team.Riders())
        if (rider && rider->BikeController())
            rider->BikeController()->RacingVehicle().OnFinishedRace.Add(
                *this, &RacePilotView::ShowStanding);
    vehicle.OnDNFRace.Add(*this, [this](Vehicle::RacingVehicle&) { OnDNF(); });
    vehicle.OnLapCompleted.Add(*this, &RacePilotView::OnLapCompleted);
    if (_followed) {
        EventBus<RaceCameraFocusEvent>::Register(*this, [this](const RaceCameraFocusEvent& event) {
            _followed->SetActive(event.Rider == _pilot);
        });
        // Who waits in the pits has been followed before.
        if (const auto* camera = Engine::Scenes::FindFirst<RaceCameraController>())
            _followed->SetActive(camera->FollowedVehicle() == &vehicle);
    }
    EventBus<RacePIPCrashHideEvent>::Register(*this, &RacePilotView::OnCrashShown);
    _refresh = Engine::MakeShare<Timer::LoopingTimer>(*this, PanelRefreshSeconds, 0);
    _refresh->OnCycleCompleted.Add(*this, &RacePilotView::Refresh);
    _refresh->Start();
    // Fills the tyres now instead of leaving them blank for the timer's first half second.
    Refresh();
    ShowPlace();
    EventBus<PlacesShownEvent>::Register(*this, [this](const PlacesShownEvent&) {
        // After the finish the place stays as OnFinished wrote it; only its colour may still
        // change.
        if (_bike && !_bike->RacingVehicle().IsFinished()) ShowPlace();
        ShowStanding();
    });
}

Engine::Task<> RacePilotView::ShowDrink() {
    const std::shared_ptr<DrinkData> drink =
        _party->GetPlayerParticipantPilot(_pilot).Rider->EquippedDrink();
    // Without a drink the image stays as the scene has it, and no picture is loaded.
    if (!_drink || !drink) co_return;
    const Engine::Share<Engine::Picture> picture = co_await drink->GetSpriteAsync();
    // Asked again because the image may have gone while the picture was loading.
    if (!_drink) co_return;
    _drink->SetSprite(picture);
    _drink->GetObject().SetActive(true);
}

Engine::Task<> RacePilotView::ShowPortrait() {
    const Pilot& pilot = *_party->GetPlayerParticipantPilot(_pilot).Rider;
    const Engine::Share<Engine::Picture> picture = co_await pilot.Data->GetDefaultSpriteAsync();
    if (_portrait) _portrait->SetSprite(picture);
}

void RacePilotView::OnTireStateChanged(const RaceTire& tire) {
    constexpr auto IsWorn = [](const RaceTire& one) {
        return one.GetStateForDurability() == RaceTire::RaceTireState::Degraded;
    };
    // The signal comes for other changes of state too; only a tyre that is now degraded goes
    // further.
    if (!IsWorn(tire)) return;
    Engine::Haptics::Play(Engine::HapticPreset::Failure);
    if (_bike->RacingVehicle().IsFinished()) return;
    const PilotData& rider = *_party->GetPlayerParticipantPilot(_pilot).Rider->Data;
    const RaceTires& tires = _bike->RaceTires();
    const bool areBothWorn = IsWorn(tires.FrontTire) && IsWorn(tires.RearTire);
    // If the front tyre wears out first, only _tireWarning is toggled. When the rear one follows,
    // areBothWorn holds: the older warning ends before the rear tyre's is toggled, and
    // _tiresWarning comes on as well.
    if (_tireWarning && areBothWorn) _tireWarning->End();
    if (_tireWarning) _tireWarning->ToggleWarning(rider, tire);
    if (_tiresWarning && areBothWorn) _tiresWarning->ToggleWarning(rider);
}

void RacePilotView::OnLapCompleted(Vehicle::RacingVehicle& vehicle) {
    const float time = vehicle.BestLapTime();
    // Zero or less means that there is no time yet. A best of 62.4 is dropped while the party's
    // best is 61.8; an equal time passes, as the rider may hold the best himself.
    if (!_bestLap || time <= 0 || _party->GetCurrentBestLapTime() < time) return;
    _bestLapTime->Text = TimeExtensions::ToRaceTimeString(time);
    ShowNotice(_bestLap, _bestLapTimer, NoticeSeconds);
}

// Exhaustion and an attack asked for too early share one animator and one timer. The old timer has
// to stop first, or ShowNotice would keep it and a notice of 8 seconds could vanish with the rest
// of an earlier 3.
void RacePilotView::ShowStrength(std::string_view key, float seconds) {
    if (_strengthText) _strengthText->SetKey(std::string(key));
    if (_strengthTimer) _strengthTimer->Stop(false);  // each word has its own time
    ShowNotice(_strength, _strengthTimer, seconds);
}

void RacePilotView::ShowNotice(const Engine::Ref<Engine::Animator>& notice,
                               Engine::Share<Timer::CountdownTimer>& timer, float seconds) {
    if (!notice) return;
    notice->Play("SHOW");
    // The animation is played again but the running timer stays: a second call 2 seconds into a
    // notice of 3 still hides it 1 second later.
    if (timer && timer->IsRunning()) return;
    timer = Engine::MakeShare<Timer::CountdownTimer>(*this, seconds);
    // Captured by value, since the timer outlives this call.
    timer->OnTimerStop.Add(*this, [notice] { notice->Play("HIDE"); });
    timer->Start();
}

void RacePilotView::Refresh() {
    if (!_bike) return;
    _frontTire->Show(_bike->RaceTires().FrontTire);
    _rearTire->Show(_bike->RaceTires().RearTire);
}

// A place won or lost is seen from the corner of an eye.
void RacePilotView::ShowPlace() {
    const int position = _bike->RacingVehicle().CurrentPosition();
    // From 0, the value before the first showing, to 5 only the text is written. From 5 to 4 the
    // number takes _wonColor and punches; from 4 to 6 it takes _lostColor and does not.
    const int before = std::exchange(_shownPosition, position);
    if (before == position) return;
    _position->Text = std::to_string(position);
    if (before == 0) return;
    _position->Color = position < before ? _wonColor : _lostColor;
    constexpr float Seconds = 1.2f;
    // An older flash would go on changing the colour that has just been set. The new one fades to
    // white slowly at first and fast at the end, so the colour stays readable for most of its
    // time.
    _flash.Stop();
    _flash = Engine::Tweens::TintTo(_position->GetObject(), {1, 1, 1, 1}, Seconds,
                                    {.Ease = Engine::Ease::InCubic});
    _punch.CompleteQuietly();
    if (position < before)
        _punch = Engine::Tweens::PunchScale(_position->GetObject(), {0.25f, 0.25f, 0}, 0.5f);
}

void RacePilotView::ShowControls(bool isShown) {
    // Once he is home, his place stands where the controls were, so a later call to show them is
    // ignored. Hiding is still let through, as OnFinished needs it.
    if (isShown && _bike && _bike->RacingVehicle().IsFinished()) return;
    _controls->Opacity = isShown ? 1.0f : 0.0f;
    _controls->IsInteractable = isShown;
    Raise(isShown);
}

void RacePilotView::SetInteractable(bool isInteractable) {
    GetObject().GetOrAdd<Engine::CanvasGroup>().IsInteractable = isInteractable;
}

void RacePilotView::Raise(bool isRaised) {
    Engine::RectTransform& rect = Engine::RectTransform::Of(GetObject());
    const bool isFirst = !_place;
    // The first call keeps the resting place, and every goal is reckoned from it, not from where a
    // running move happens to be. With a resting height of 10 and _lowered at 324, the goals are
    // 10 and -314, however often it is called.
    if (isFirst) _place = rect.AnchoredPosition();
    const Engine::Vector2 goal = *_place - Engine::Vector2{0, isRaised ? 0 : _lowered};
    _raising.Stop();
    // The first call sets the place without a move, so the panel does not slide in as the race is
    // set up.
    if (isFirst) return rect.SetAnchoredPosition(goal);
    constexpr float Seconds = 0.25f;
    // The tutorial stops the race as it hands them over.
    _raising = Engine::Tweens::To(GetObject(), "RectTransform.AnchoredPosition", goal, Seconds,
                                  {.IsUnscaled = true});
}

void RacePilotView::ToggleAutoPilot() {
    SetAutoPilot(!_isAutoPilotEnabled);
}

void RacePilotView::SetAutoPilot(bool isEnabled) {
    // Without a race manager the flag must not change either, or the panel would show an autopilot
    // that nobody has switched on.
    if (_isAutoPilotEnabled == isEnabled || !RaceManager::Instance()) return;
    _isAutoPilotEnabled = isEnabled;
    RaceManager::Instance()->EnableAutoPlay(_pilot, _isAutoPilotEnabled);
    _autoPilot->GetObject().SetActive(_isAutoPilotEnabled);
}

void RacePilotView::OnDNF() {
    _refresh->Dispose();
    _position->Text = "--";
    _out->Play("CRASH");
    // The controls stay visible at half strength but take no more orders; OnCrashShown hides them
    // altogether.
    _controls->Opacity = OutOpacity;
    _controls->IsInteractable = false;
}

void RacePilotView::OnCrashShown(const RacePIPCrashHideEvent& event) {
    // Each panel hears of every such crash, so the vehicle tells whether it is this rider's.
    if (!_bike || event.CrashVehicle.Get() != &_bike->RacingVehicle()) return;
    ShowControls(false);
    _autoPilotButton->SetActive(false);
    _portrait->Material = _outMaterial;
    _out->Play("OUT");
}

void RacePilotView::OnFinished() {
    if (_tiresWarning) _tiresWarning->End();
    // Raised before the test for a rider who is out, so that listeners hear of him too. Removing
    // them afterwards keeps a second finish from reaching them.
    OnRiderFinished.Raise();
    OnRiderFinished.RemoveAll();
    // A rider who is out keeps what OnDNF has shown; the steps below would give him a final place.
    if (_bike->RacingVehicle().IsDNF()) return;
    _refresh->Dispose();
    // The timer is gone, so the tyres are brought up to date a last time by hand.
    Refresh();
    ShowPlace();
    ShowControls(false);
    // ShowControls has just sent the panel down. It has to come up again, because the final place
    // appears where the controls were.
    Raise(true);
    const int place = _bike->RacingVehicle().CurrentPosition();
    _finishedPlace->AddOrUpdateVariable("number", std::to_string(place));
    _finishedPlace->AddOrUpdateVariable("ordinal", std::string(Utils::ToOrdinalPosition(place)));
    _autoPilotButton->SetActive(false);
    _finished->GetObject().SetActive(true);
}

void RacePilotView::ShowStanding() {
    using enum PilotRaceProperties::RaceStartType;
    if (!_finished->GetObject().IsActive()) return;
    // Borrows the colours of the starts: that of a perfect one while the player leads, that of a
    // poor one otherwise.
    _finished->Color =
        PilotRaceProperties::GetColorForRaceStart(_party->IsPlayerLeader() ? Perfect : Poor);
}

}  // namespace Orvane::Race::UI
