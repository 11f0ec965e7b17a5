#pragma once

#include "engine/ui/Graphic.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/terms/PaceMode.h"

namespace Orvane::Race::UI {

/// Light behind a rider's controls, in the colour of his pace: the harder he rides, the higher it
/// reaches.
class SpeedButtonContainer final : public Engine::Component {
public:
    void Load(Vehicle::BikeControllerComponent& bike);
    void UpdateGradient(PaceMode mode);

private:
    Engine::Ref<Engine::Graphic> _gradientImage;  // what all paces show
    Engine::Ref<Engine::Graphic> _pushGradient;
    Engine::Ref<Engine::Graphic> _fastGradient;
    Engine::Ref<Engine::Graphic> _ecoGradient;

    BOOST_DESCRIBE_CLASS(SpeedButtonContainer, (Component), (), (),
                         (_gradientImage, _pushGradient, _fastGradient, _ecoGradient))
};

}  // namespace Orvane::Race::UI
