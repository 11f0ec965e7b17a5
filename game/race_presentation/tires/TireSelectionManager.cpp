/*
 * Leads the player through two steps before the race, tyres and then drinks. LoadScreen binds the
 * choices and starts the first countdown; NextButtonInvoke opens the drinks, and StartButtonInvoke
 * hands them to the riders and completes the race's tyre state. A countdown's end calls the same
 * two methods, and `_step` lets each of them work once. Tyres go onto the bikes as soon as they
 * are chosen, drinks only at the end, and events keep the 3D stage in step.
 */
#include "game/race_presentation/tires/TireSelectionManager.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "engine/ui/Aim.h"
#include "game/core/constants/UIColors.h"
#include "game/core/events/EventBus.h"
#include "game/core/text/PlainName.h"
#include "game/race/events/TireSelectionCameraEvent.h"
#include "game/race/events/TireSelectionShowRiderEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/Party.h"
#include "game/race/state/RaceStateController.h"
#include "game/race/tips/TipContextSystem.h"
#include "game/race/weather/WeatherUtils.h"
#include "game/race_presentation/Keys.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/tables/circuits/Tyres.h"
#include "game/tables/circuits/Weathers.h"

namespace Orvane::Tires::Selection {

using Teams::TeamSlot;

REGISTER_COMPONENT(TireSelectionManager);

TireType TireSelectionManager::UsualTire(WeatherType weather) {
    // For a wheel that the player leaves unchosen, and for the stage before he chooses.
    return IsWet(weather) ? TireType::SOFT_RAIN : TireType::MEDIUM;
}

void TireSelectionManager::OnCreated() {
    RaceSceneManager::OnCreated();
    // SetupBikesTires opens it once both wheels have a tyre.
    _nextButton->SetInteractable(false);
    _startButton->GetObject().SetActive(false);
    _tireSelectionTransform->SetActive(false);  // until a tap on it counts
    _drinkSelectionTransform->SetActive(false);
    _countdownText->GetObject().SetActive(false);
    _trackDisplayer->GetObject().SetActive(false);  // until it names a circuit
}

Engine::Task<> TireSelectionManager::LoadScreen() {
    _party = Parties::CurrentParty();
    if (!_party) co_return;  // the race has been left meanwhile
    BindToggles();
    BindPresets();
    _leftPilot = Engine::Share(_party->GetPlayerParticipantPilot(Teams::TeamSlot::PILOT_A).Rider);
    _rightPilot = Engine::Share(_party->GetPlayerParticipantPilot(Teams::TeamSlot::PILOT_B).Rider);
    ShowRider(TeamSlot::PILOT_A);
    ShowRider(TeamSlot::PILOT_B);
    // Each change of a rider's place shows his values anew, with the drink's bonus or without it.
    _pilotBoostSelection->OnDrinkChanged.Add(*this, &TireSelectionManager::ShowRider);
    _tireSelectionText->SetKey(IsRain() ? "TireSelection.WetTiresChoice"
                                        : "TireSelection.TiresChoice");
    ShowLapCount();
    // By now the toggles are bound and the riders known, so a tap reaches the bikes.
    _tireSelectionTransform->SetActive(true);
    StartCountdown(*_onboardingStepDataTire, _tireSeconds, &TireSelectionManager::NextButtonInvoke);
    const Engine::Task<> circuit = _trackDisplayer->Load(_party->GetTrack(), _party->WeatherType);
    _trackDisplayer->GetObject().SetActive(true);
    co_await circuit;
}

bool TireSelectionManager::IsRain() const {
    return IsWet(_party->WeatherType);
}

void TireSelectionManager::BindToggles() {
    for (const TireToggle& choice : _toggles) {
        // In rain only the rain tyres can be seen, otherwise only the others.
        choice.Toggle->GetObject().SetActive(Tyres[choice.Type].IsForRain == IsRain());
        choice.Toggle->OnActivated.Add(*this,
                                       [this, position = choice.Position, type = choice.Type] {
                                           SetupBikesTires(position, type);
                                       });
    }
}

void TireSelectionManager::BindPresets() {
    const float wetness = Race::WeatherUtils::GetTrackStartWetness(_party->WeatherType);
    for (const Engine::Ref<TiresSelector>& preset : _presets) {
        // Presets are chosen by the track's wetness at the start, not by the kind of weather as
        // the toggles are.
        preset->GetObject().SetActive(preset->Option().Fits(wetness));
        preset->OnSelected.Add(*this, &TireSelectionManager::Choose);
    }
}

// Goes through the toggles instead of setting the bikes itself. Each toggle compares its type with
// the one for its own position: with MEDIUM in front and SOFT_RAIN behind, a front toggle for
// SOFT_RAIN is left alone.
void TireSelectionManager::Choose(TireType front, TireType rear) {
    for (const TireToggle& choice : _toggles)
        if (choice.Type == (choice.Position == TirePosition::FRONT ? front : rear))
            choice.Toggle->SetState(true, true);
}

// As the race will count them. A timed qualifying has as many as fit into it.
void TireSelectionManager::ShowLapCount() const {
    _lapCountText->GetObject().SetActive(!_party->IsTimedQualifying());
    _lapCountText->Text =
        fmt::format("{} 1/{}", Engine::Localisation::TextOf(Keys::LOCA_LAP), _party->GetLapCount());
}

// With what his drink adds, also to his bike.
void TireSelectionManager::ShowRider(TeamSlot rider) {
    constexpr Engine::Color Plain{1, 1, 1, 1};
    const bool isA = rider == TeamSlot::PILOT_A;
    const Engine::Share<Pilot>& pilot = isA ? _leftPilot : _rightPilot;
    if (!pilot) return;
    const RiderPlace& place = isA ? _pilotA : _pilotB;
    place.Name->SetText(pilot->Data->GetDisplayName());
    StatsSystem::StatValues stats = pilot->GetRiderStats();
    StatsSystem::StatValues added;
    if (const auto& drink = _pilotBoostSelection->GetDrink(rider)) added = drink->Stats;
    // A type that the rider lacks starts from his bike's value: 40 on the bike and a bonus of 5
    // show 45. If he has the type himself, the bike's value isn't used.
    for (const auto& [type, bonus] : added)
        stats.Set(type, stats.ValueOr(type, pilot->Bike->Stats.ValueOr(type, 0)) + bonus);
    // Taken after the bonuses are in, as they can add types. With three displayers and two values
    // the third is hidden; values beyond the last displayer aren't shown.
    auto stat = stats.begin();
    for (const auto& displayer : place.Stats) {
        displayer->GetObject().SetActive(stat != stats.end());
        if (stat == stats.end()) continue;
        const auto& [type, value] = *stat++;
        displayer->Display(type, static_cast<float>(value));
        displayer->StatValueText->Color = added.Find(type) ? UIColors::PositiveGreen : Plain;
    }
}

void TireSelectionManager::StartCountdown(const OnboardingStepAsset& step, float seconds,
                                          void (TireSelectionManager::*end)()) {
    // Until the player has completed this onboarding step there is no time limit, and the text
    // stays hidden.
    const bool runs = OnboardingUtils::IsStepCompleted(step);
    _countdownText->GetObject().SetActive(runs);
    if (!runs) return;
    _countdownText->SetDuration(seconds);
    _countdownText->StartTimer([this, end] { (this->*end)(); });
}

void TireSelectionManager::OnFrame() {
    const TouchButton& wayOn = _step == Step::Tires ? *_nextButton : *_startButton;
    // Time stands still while the button that leads on can't be reached, for example under a
    // popup.
    _countdownText->SetPaused(!Engine::Aim(wayOn.GetObject()).IsReached);
}

// Both riders always start on the same ones.
void TireSelectionManager::SetupBikesTires(TirePosition position, TireType type) {
    for (const auto& pilot : {_leftPilot, _rightPilot})
        if (pilot) pilot->Bike->SetTireType(position, type);
    (position == TirePosition::FRONT ? _tireFrontIsSet : _tireRearIsSet) = true;
    _nextButton->SetInteractable(_tireFrontIsSet && _tireRearIsSet);
    // After the bikes are set. The stage turns its camera to this wheel and changes the tyre
    // there.
    EventBus<Race::TireSelectionCameraEvent>::Raise({.Position = position, .Type = type});
}

void TireSelectionManager::NextButtonInvoke() {
    // The timer and a tap may both ask for this; the second one finds the step already changed.
    if (_step != Step::Tires) return;
    _step = Step::Drinks;
    // The same text counts for the drinks next.
    _countdownText->StopTimer();
    const TireType usual = UsualTire(_party->WeatherType);
    // If only the front was chosen on a dry track, the rear gets MEDIUM here.
    if (!_tireFrontIsSet) SetupBikesTires(TirePosition::FRONT, usual);
    if (!_tireRearIsSet) SetupBikesTires(TirePosition::REAR, usual);
    _tireSelectionTransform->SetActive(false);
    _drinkSelectionTransform->SetActive(true);
    _startButton->GetObject().SetActive(true);
    _onDrinkSelectionVisible.Raise();
    // Before the list can be used, so that the tips count from zero.
    TipContextSystem::ResetDrinksCount();
    _pilotBoostSelection->RefreshInventory();
    StartCountdown(*_onboardingStepDataDrink, _drinkSeconds,
                   &TireSelectionManager::StartButtonInvoke);
    // After the tyres' events above, which turn the camera to a wheel: the riders must have the
    // last word.
    EventBus<Race::TireSelectionShowRiderEvent>::Raise();
}

void TireSelectionManager::StartButtonInvoke() {
    if (_step != Step::Drinks) return;
    _step = Step::Done;
    _countdownText->StopTimer();
    for (const TeamSlot rider : Teams::TeamSlots) {
        const Engine::Share<Pilot>& pilot = rider == TeamSlot::PILOT_A ? _leftPilot : _rightPilot;
        // A place without a pilot is passed over, and the other rider still gets his drink.
        if (!pilot) continue;
        // One from a race that never ended would count as well.
        pilot->RemovedDrink();
        pilot->SetDrink(_pilotBoostSelection->GetDrink(rider));
    }
    // Only after the loop: it empties the places that GetDrink reads.
    _pilotBoostSelection->TakeDrinks();
    const Race::RaceStateController* const race = Race::RaceStateController::Instance();
    // Last, when the riders have what they were given. If the race has been left, there is nothing
    // to complete.
    if (race && race->RaceTireSelectionState) race->RaceTireSelectionState->Complete();
}

}  // namespace Orvane::Tires::Selection
