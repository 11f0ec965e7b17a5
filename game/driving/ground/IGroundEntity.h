#pragma once

#include "engine/base/Vector3.h"
#include "game/driving/ground/GroundConfig.h"

namespace Zelvic {

/// Beside a collider: tells what it is made of.
class IGroundEntity {
public:
    /// None when neither that ground nor the default is configured.
    virtual Engine::Share<GroundConfig> GetGroundConfig(Engine::Vector3 position) const = 0;

protected:
    ~IGroundEntity() = default;
};

}  // namespace Zelvic
