#pragma once

#include <vector>

#include "engine/assets/AssetRef.h"
#include "engine/assets/DataAsset.h"
#include "engine/assets/Model.h"

namespace Orvane::Vehicle {

/// What a livery looks like on one level of detail.
struct VisualLiveryLOD {
    std::string LODName;  // "LOD0", the closest, and so on
    Engine::AssetRef<Engine::Picture> Picture;

    BOOST_DESCRIBE_CLASS(VisualLiveryLOD, (), (LODName, Picture), (), ())
};

/// A team's colours. Where models share their layout, the levels may name the same picture.
struct VisualLivery {
    std::string LiveryName;
    std::vector<VisualLiveryLOD> LiveryLOD;  // of riders, the first serves all levels

    BOOST_DESCRIBE_CLASS(VisualLivery, (), (LiveryName, LiveryLOD), (), ())
};

/// One model of a bike and all that it and its rider can wear.
struct VehicleData {
    std::string Name;
    Engine::AssetRef<Engine::Model> BaseModel;
    std::string BaseRendererName;  // of the body, whose levels end in "_LOD0" and so on
    std::string BaseMaterialName;  // part of the names of what takes the livery there
    std::vector<VisualLivery> LiveriesBike;
    std::vector<VisualLivery> LiveriesRider;

    BOOST_DESCRIBE_CLASS(VehicleData, (),
                         (Name, BaseModel, BaseRendererName, BaseMaterialName, LiveriesBike,
                          LiveriesRider),
                         (), ())
};

/// A compound, by the name of its TireType.
struct VisualTire {
    std::string Name;
    Engine::AssetRef<Engine::Picture> Picture;

    BOOST_DESCRIBE_CLASS(VisualTire, (), (Name, Picture), (), ())
};

class VehicleDatabase : public Engine::DataAsset {
public:
    std::vector<VehicleData> VehicleDatas;
    std::vector<VisualTire> VehicleTireDatas;

private:
    BOOST_DESCRIBE_CLASS(VehicleDatabase, (DataAsset), (VehicleDatas, VehicleTireDatas), (), ())
};

}  // namespace Orvane::Vehicle
