/*
 * Ties the shared grounds to the length of a race: Initialize builds them from this asset, with
 * their effects below the race, and Release drops them.
 */
#include "game/bike/ground/GroundDetectionModule.h"

#include "engine/assets/RegisterData.h"
#include "engine/scene/Template.h"
#include "game/bike/ground/GroundDetection.h"

namespace Orvane::GroundDetectionSystem {

REGISTER_DATA(GroundDetectionModule);

void GroundDetectionModule::Initialize(Engine::Object& race) const {
    GroundDetection::Create(this, race);
}

void GroundDetectionModule::Release() const {
    GroundDetection::Release();
}

}  // namespace Orvane::GroundDetectionSystem
