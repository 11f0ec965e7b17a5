#pragma once

#include <vector>

#include "engine/assets/AssetRef.h"
#include "engine/assets/DataAsset.h"
#include "engine/assets/Picture.h"

namespace Orvane::Vehicle {

struct PilotHelmetData {
    std::uint16_t PilotNumberID = 0;
    Engine::AssetRef<Engine::Picture> Picture;

    BOOST_DESCRIBE_CLASS(PilotHelmetData, (), (PilotNumberID, Picture), (), ())
};

/// The riders' own helmets. The first one is for all others.
class PilotHelmetDatabase : public Engine::DataAsset {
public:
    std::vector<PilotHelmetData> PilotHelmetDatas;

private:
    BOOST_DESCRIBE_CLASS(PilotHelmetDatabase, (DataAsset), (PilotHelmetDatas), (), ())
};

}  // namespace Orvane::Vehicle
