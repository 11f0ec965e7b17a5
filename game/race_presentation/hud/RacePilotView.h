#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/core/timer/LoopingTimer.h"
#include "game/race/events/RacePIPCrashHideEvent.h"
#include "game/race/parties/Party.h"
#include "game/race_presentation/hud/AttackTarget.h"
#include "game/race_presentation/hud/RaceAttackButton.h"
#include "game/race_presentation/hud/RacePaceButton.h"
#include "game/race_presentation/hud/RacePitstopButton.h"
#include "game/race_presentation/hud/RaceStabilityUI.h"
#include "game/race_presentation/hud/RaceTireDegradedWarning.h"
#include "game/race_presentation/hud/RaceTireLowWarning.h"
#include "game/race_presentation/hud/RaceTireUI.h"
#include "game/race_presentation/hud/RiderNumber.h"
#include "game/race_presentation/hud/SpeedButtonContainer.h"
#include "game/race_presentation/hud/StaminaGaugeUI.h"
#include "game/terms/TeamSlot.h"

namespace Orvane::Race::UI {

/// Where one of the player's riders lies, how he and his tyres are, and what he can be told.
class RacePilotView final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {
        "BestLap",  "BestLapTime", "Drink",     "Strength",    "StrengthText",
        "Followed", "Pitstop",     "Stability", "TireWarning", "TiresWarning"};

    void Load();
    void ShowControls(bool isShown);
    /// The whole panel, with who is followed and who rides by himself.
    void SetInteractable(bool isInteractable);
    /// Hands the rider to the computer, or takes him back. So does any order of the player's.
    void ToggleAutoPilot();

    /// Once; also when he is out.
    Engine::Signal<> OnRiderFinished;

private:
    /// Without controls, only who he is stands out above the screen's edge.
    void Raise(bool isRaised);
    void SetAutoPilot(bool isEnabled);
    void Refresh();
    void ShowPlace();
    Engine::Task<> ShowDrink();
    Engine::Task<> ShowPortrait();
    void OnLapCompleted(Vehicle::RacingVehicle& vehicle);
    void ShowStrength(std::string_view key, float seconds);
    /// For a moment. A second one does not prolong it.
    void ShowNotice(const Engine::Ref<Engine::Animator>& notice,
                    Engine::Share<Timer::CountdownTimer>& timer, float seconds);
    void OnTireStateChanged(const RaceTire& tire);
    void OnFinished();
    /// While he is home: the colour tells how the team stands, so it is the same for both riders.
    void ShowStanding();
    void OnDNF();
    void OnCrashShown(const RacePIPCrashHideEvent& event);

    Teams::TeamSlot _pilot = Teams::TeamSlot::PILOT_A;
    Engine::Ref<Engine::Label> _position;
    // For a moment, after a place was won or lost.
    Engine::Color _wonColor;
    Engine::Color _lostColor;
    Engine::Ref<RiderNumber> _number;
    Engine::Ref<Engine::Label> _name;
    Engine::Ref<Engine::Image> _portrait;
    Engine::Ref<Engine::Animator> _out;  // of the portrait, with the states "CRASH" and "OUT"
    Engine::Share<Engine::Material> _outMaterial;
    Engine::Ref<RaceTireUI> _frontTire;
    Engine::Ref<RaceTireUI> _rearTire;
    Engine::Ref<StaminaGaugeUI> _stamina;
    Engine::Ref<RaceAttackButton> _attack;
    Engine::Ref<AttackTarget> _attackTarget;
    std::vector<Engine::Ref<RacePaceButton>> _paces;
    Engine::Ref<Engine::CanvasGroup> _controls;
    Engine::Ref<Engine::Object> _autoPilotButton;
    Engine::Ref<Engine::Graphic> _autoPilot;  // lit while the computer leads him
    Engine::Ref<Engine::Graphic> _finished;   // takes the place of the controls
    Engine::Ref<Engine::LocalizedText> _finishedPlace;
    Engine::Ref<SpeedButtonContainer> _speed;
    Engine::Ref<RacePitstopButton> _pitstop;
    Engine::Ref<RaceStabilityUI> _stability;
    Engine::Ref<RaceTireDegradedWarning> _tireWarning;
    Engine::Ref<RaceTireLowWarning> _tiresWarning;  // of both
    Engine::Ref<Engine::Image> _drink;              // that he has taken
    Engine::Ref<Engine::Animator> _bestLap;         // with the states "SHOW" and "HIDE"
    Engine::Ref<Engine::Label> _bestLapTime;
    Engine::Ref<Engine::Animator> _strength;  // the same when he lacks it
    Engine::Ref<Engine::LocalizedText> _strengthText;
    Engine::Ref<Engine::Object> _followed;  // lit while the camera follows him
    float _lowered = 324;                   // of the panel's height
    bool _isAutoPilotEnabled = false;
    int _shownPosition = 0;
    Engine::Tween _flash;  // of the position
    Engine::Tween _punch;

    Engine::Share<Parties::Party> _party;
    Engine::Ref<Vehicle::BikeControllerComponent> _bike;
    Engine::Share<Timer::LoopingTimer> _refresh;
    Engine::Share<Timer::CountdownTimer> _bestLapTimer;
    Engine::Share<Timer::CountdownTimer> _strengthTimer;
    std::optional<Engine::Vector2> _place;  // of the whole panel
    Engine::Tween _raising;

    BOOST_DESCRIBE_CLASS(RacePilotView, (Component), (ToggleAutoPilot), (),
                         (_pilot, _position, _wonColor, _lostColor, _number, _name, _portrait, _out,
                          _outMaterial, _autoPilotButton, _finishedPlace, _speed, _tiresWarning,
                          _frontTire, _rearTire, _stamina, _attack, _attackTarget, _paces,
                          _controls, _autoPilot, _finished, _pitstop, _stability, _tireWarning,
                          _drink, _bestLap, _bestLapTime, _strength, _strengthText, _followed,
                          _lowered))
};

}  // namespace Orvane::Race::UI
