/*
 * Tells its listeners of a vehicle's setup before it counts as initialised itself.
 */
#include "game/driving/controllers/CarComponent.h"

#include "engine/scene/Register.h"

namespace Zelvic {

REGISTER_COMPONENT(CarComponent);

Engine::Task<> CarComponent::Initialize() {
    OnInitialized.Raise();
    _isInitialized = true;
    co_return;
}

}  // namespace Zelvic
