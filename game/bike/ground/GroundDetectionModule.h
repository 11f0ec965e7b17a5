#pragma once

#include <vector>

#include "engine/assets/DataAsset.h"
#include "engine/scene/Object.h"
#include "game/driving/ground/GroundConfig.h"

namespace Orvane::GroundDetectionSystem {

/// The grounds of all circuits.
class GroundDetectionModule : public Engine::DataAsset {
public:
    Zelvic::GroundType DefaultGroundType = Zelvic::GroundType::Asphalt;
    std::vector<Zelvic::GroundType> OffTrackGroundTypes;
    std::vector<Zelvic::GroundConfig> Configs;

    /// At the begin of a race. `race` takes the effects below it.
    void Initialize(Engine::Object& race) const;
    /// At its end.
    void Release() const;

private:
    BOOST_DESCRIBE_CLASS(GroundDetectionModule, (DataAsset),
                         (DefaultGroundType, OffTrackGroundTypes, Configs), (), ())
};

}  // namespace Orvane::GroundDetectionSystem
