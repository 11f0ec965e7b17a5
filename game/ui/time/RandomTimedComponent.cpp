/*
 * Draws Duration between two bounds at the start, so a countdown begun before that doesn't use the
 * drawn value.
 */
#include "game/ui/time/RandomTimedComponent.h"

#include "engine/base/Random.h"
#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(RandomTimedComponent);

}  // namespace

void RandomTimedComponent::OnStarted() {
    Duration = Engine::Random::Shared().Float(_minRandomDuration, _maxRandomDuration);
}

}  // namespace Orvane
