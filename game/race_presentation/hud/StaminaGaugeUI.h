#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "game/bike/vehicle/BikeControllerComponent.h"

namespace Orvane::Race::UI {

/// What a rider has left to give, in the colour of his pace. In a timed qualifying nobody tires;
/// there it shows the risk that he takes, which ends in a fall.
class StaminaGaugeUI final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"Mark", "Trend"};

    void Load(Vehicle::BikeControllerComponent& bike);

    void OnLate() override;

private:
    void ShowStamina();
    void ShowRisk();

    Engine::Ref<Engine::Slider> _base;
    Engine::Ref<Engine::Slider> _attack;  // from where attacks begin
    Engine::Ref<Engine::Graphic> _baseFill;
    Engine::Ref<Engine::Graphic> _attackFill;
    Engine::Ref<Engine::Label> _trend;  // the way in which the bars move
    Engine::Ref<Engine::Label> _percentageText;
    Engine::Ref<Engine::RectTransform> _mark;  // between them
    Engine::Ref<Engine::Object> _staminaIcon;
    Engine::Ref<Engine::Graphic> _riskIcon;  // in the colour of the risk
    float _gap = 8;                          // between the two
    Engine::Ref<Vehicle::BikeControllerComponent> _bike;
    float _threshold = 0;  // from 0 to 1
    bool _isInYellowFlag = false;

    BOOST_DESCRIBE_CLASS(StaminaGaugeUI, (Component), (), (),
                         (_base, _attack, _baseFill, _attackFill, _mark, _trend, _percentageText,
                          _staminaIcon, _riskIcon, _gap))
};

}  // namespace Orvane::Race::UI
