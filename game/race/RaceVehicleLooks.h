#pragma once

#include "game/bike/vehicle/BikeControllerComponent.h"

namespace Orvane::Race {

/// Gives a bike that only rides so far its body and its rider, in the colours of his team. The
/// looks come from the VisualLoaderManager of `race`.
Engine::Task<> DressVehicle(Engine::Ref<Vehicle::BikeControllerComponent> bike,
                            Engine::Object& race);

/// The wheels show what the bike rides on.
Engine::Task<> ShowTires(Engine::Ref<Vehicle::BikeControllerComponent> bike, Engine::Object& race);

}  // namespace Orvane::Race
