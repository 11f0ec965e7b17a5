#pragma once

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"
#include "game/driving/controllers/ICarComponent.h"

namespace Zelvic {

/// Lets a vehicle's file say what is to be called when the vehicle is set up.
class CarComponent : public Engine::Component, public ICarComponent {
public:
    Engine::Event<> OnInitialized;

    bool IsInitialized() const override { return _isInitialized; }
    Engine::Task<> Initialize() override;

private:
    bool _isInitialized = false;

    BOOST_DESCRIBE_CLASS(CarComponent, (Component), (), (), (OnInitialized))
};

}  // namespace Zelvic
