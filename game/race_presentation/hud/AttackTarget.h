#pragma once

#include "engine/ui/Label.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/timer/LoopingTimer.h"
#include "game/race_presentation/hud/RaceGaps.h"
#include "game/terms/PaceMode.h"

namespace Orvane::Race::UI {

/// What an attack is for: whoever rides in front, and the seconds up to him. After it, for a
/// moment, what it has won; before it, while the rider rests for one, what that costs and brings.
class AttackTarget final : public Engine::Component {
public:
    /// The gaps are those of the screen around it; without them it stays empty.
    void Load(Vehicle::BikeControllerComponent& bike);

private:
    void OnPaceModeChanged(PaceMode mode);
    void Refresh();
    void Write(std::string text, Engine::Color color);
    /// False when nothing came of it.
    bool ShowGain();
    void ShowRest();

    Engine::Ref<Engine::Label> _text;
    std::vector<Engine::Ref<Engine::RectTransform>> _words;  // above it; alone, in the middle
    float _wordsRise = 0;                                    // units
    std::vector<Engine::Ref<Engine::Object>> _marks;         // there only while the word is alone
    Engine::Color _color;
    Engine::Color _wonColor;
    Engine::Color _lostColor;

    Engine::Ref<Vehicle::BikeControllerComponent> _bike;
    Engine::Ref<RaceGaps> _gaps;
    Engine::Share<Timer::LoopingTimer> _refresh;
    int _shownPosition = 0;  // as the rider's panel says it, a moment late
    struct {
        bool IsOn = false;
        int Position = 0;  // when it began
        Engine::Ref<Vehicle::RacingVehicle> Target;
        float Gap = 0;          // s
        double ShownUntil = 0;  // s of game time
    } _attack;
    struct {
        bool IsOn = false;
        int Position = 0;  // when it began
        float Stamina = 0;
    } _rest;

    BOOST_DESCRIBE_CLASS(AttackTarget, (Component), (), (),
                         (_text, _words, _wordsRise, _marks, _color, _wonColor, _lostColor))
};

}  // namespace Orvane::Race::UI
