/*
 * Writes one line of text about the rider's attack: the gap to the one ahead, what resting costs
 * and brings, or what the last attack won. Load hooks it up to changes of pace mode, to the places
 * shown and to a timer. OnPaceModeChanged notes the state at the start of a rest or an attack,
 * against which ShowRest and ShowGain later measure. Refresh chooses between rest and gap, but
 * holds back while a gain is still being shown.
 */
#include "game/race_presentation/hud/AttackTarget.h"

#include <cmath>
#include <cstdlib>

#include "engine/animation/Tweens.h"
#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/core/events/EventBus.h"
#include "game/core/time/TimeExtensions.h"
#include "game/core/utils/MathExtensions.h"
#include "game/race_presentation/hud/PlacesShownEvent.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(AttackTarget);

namespace {

constexpr float TargetRefreshSeconds = 0.25f;
constexpr float GainSeconds = 4;
constexpr float SmallestGain = 0.1f;  // s, as it is written

std::string Arrow(bool isUp) {
    return fmt::format("<font=Icons>{}</font>", isUp ? "arrow_upward" : "arrow_downward");
}

std::string PlacesText(int won) {
    return Arrow(won > 0) + std::to_string(std::abs(won));
}

std::string SecondsText(std::string_view sign, float seconds) {
    // In marks that keep it together: an Arabic unit stands on the other side of its number, and
    // what is around it doesn't turn.
    return fmt::format("\u2068\u2066{}{:.1f}\u2069 {}\u2069", sign, seconds,
                       TimeExtensions::CurrentDurationUnits().Second);
}

}  // namespace

void AttackTarget::Load(Vehicle::BikeControllerComponent& bike) {
    _bike = &bike;
    _gaps = GetObject().GetAbove<RaceGaps>();
    // Comes before the early return, so that the text is empty where nothing is hooked up.
    Write("", _color);
    const bool isInQualifying = bike.RacePaceVehicle().Risk.IsActive();  // there a lap counts
    if (!_gaps || isInQualifying) return;
    bike.RacePaceVehicle().Strategy.OnPaceModeChanged.Add(*this, &AttackTarget::OnPaceModeChanged);
    bike.RacePaceVehicle().OnAttackAvailable.Add(*this, [this](bool) { Refresh(); });
    _shownPosition = bike.RacingVehicle().CurrentPosition();
    EventBus<PlacesShownEvent>::Register(*this, [this](const PlacesShownEvent&) {
        if (!_bike) return;
        _shownPosition = _bike->RacingVehicle().CurrentPosition();
        Refresh();
    });
    _refresh = Engine::MakeShare<Timer::LoopingTimer>(*this, TargetRefreshSeconds, 0);
    _refresh->OnCycleCompleted.Add(*this, &AttackTarget::Refresh);
    _refresh->Start();
}

void AttackTarget::OnPaceModeChanged(PaceMode mode) {
    const Vehicle::RacingVehicle& vehicle = _bike->RacingVehicle();
    // A yellow flag interrupts no rest: he goes on with it.
    const bool isResting = mode == PaceMode::Eco || (mode == PaceMode::YellowFlag && _rest.IsOn);
    // Only the change into rest takes new start values; a yellow flag during a rest keeps the old
    // ones.
    const bool wasResting = std::exchange(_rest.IsOn, isResting);
    if (_rest.IsOn && !wasResting) {
        _rest.Position = _shownPosition;
        _rest.Stamina = _bike->RacePaceVehicle().StaminaNormalized();
    }
    const bool wasOn = std::exchange(_attack.IsOn, mode == PaceMode::Attack);
    // Changes between modes other than attack end here.
    if (wasOn == _attack.IsOn) return;
    if (_attack.IsOn) {
        _attack.Position = _shownPosition;
        // The target stays the same for the whole attack, so that both gaps are measured to the
        // same rider.
        _attack.Target = _gaps->Ahead(vehicle);
        // An unknown gap counts as 0, from which no later gap of zero or more can look like a
        // gain.
        _attack.Gap = _attack.Target ? _gaps->Between(*_attack.Target, vehicle).value_or(0) : 0;
        // Ends the display of an earlier gain, so that Refresh may write again.
        _attack.ShownUntil = 0;
    } else if (ShowGain()) {
        _attack.ShownUntil = Engine::Time::GameTime() + GainSeconds;
        Engine::Tweens::PunchScale(_text->GetObject(), {0.4f, 0.4f, 0}, 0.6f);
    }
}

bool AttackTarget::ShowGain() {
    const Vehicle::RacingVehicle& vehicle = _bike->RacingVehicle();
    if (vehicle.IsFinished()) return false;
    // Positive when places were won: from 5th to 3rd gives 2 and an arrow up, from 3rd to 4th
    // gives -1 and an arrow down. A change of place goes before any change of gap.
    const int places = _attack.Position - vehicle.CurrentPosition();
    if (places != 0) {
        Write(PlacesText(places), places > 0 ? _wonColor : _lostColor);
        return true;
    }
    const std::optional<float> gap =
        _attack.Target ? _gaps->Between(*_attack.Target, vehicle) : std::nullopt;
    // A gap that went from 0.8 to 0.5 s is written as 0.3; a loss, or less than a tenth, isn't
    // shown.
    if (!gap || _attack.Gap - *gap < SmallestGain) return false;
    Write(Arrow(true) + SecondsText("", _attack.Gap - *gap), _wonColor);
    return true;
}

void AttackTarget::ShowRest() {
    // Counted by the shown place, unlike the gain of an attack, so that it agrees with the panel.
    const int places = _rest.Position - _shownPosition;
    const float stamina = _bike->RacePaceVehicle().StaminaNormalized() - _rest.Stamina;
    const std::string cost =
        places == 0
            ? ""
            : fmt::format("<color={}>{}</color>   ", (places > 0 ? _wonColor : _lostColor).ToHex(),
                          PlacesText(places));
    Write(fmt::format("{}<font=Icons>favorite</font> +{}", cost, Utils::ToPercentage(stamina)),
          _wonColor);
}

void AttackTarget::Refresh() {
    if (!_bike || !_gaps) return;
    // Without this the next refresh would write over the gain before its four seconds are up.
    if (Engine::Time::GameTime() < _attack.ShownUntil) return;
    const Vehicle::RacingVehicle& vehicle = _bike->RacingVehicle();
    // Once he can attack, the gap ahead takes the place of the rest, even if he is still resting.
    if (_rest.IsOn && !vehicle.IsDNF() && !_bike->RacePaceVehicle().CanAttack()) return ShowRest();
    const Vehicle::RacingVehicle* const ahead = _gaps->Ahead(vehicle);
    const std::optional<float> gap = ahead ? _gaps->Between(*ahead, vehicle) : std::nullopt;
    Write(gap && ahead->Pilot
              ? fmt::format("{}  {}", ahead->Pilot->Data->ShortName, SecondsText("+", *gap))
              : "",
          _color);
}

void AttackTarget::Write(std::string text, Engine::Color color) {
    // An empty text sends the words back to the middle and brings the marks back; any other lifts
    // the words and hides the marks.
    for (const auto& word : _words)
        if (word) word->SetAnchoredPosition({0, text.empty() ? 0 : _wordsRise});
    for (const auto& mark : _marks)
        if (mark) mark->SetActive(text.empty());
    _text->Text = std::move(text);
    _text->Color = color;
}

}  // namespace Orvane::Race::UI
