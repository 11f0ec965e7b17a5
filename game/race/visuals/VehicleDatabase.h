#pragma once

#include <vector>

#include "engine/assets/AssetRef.h"
#include "engine/assets/DataAsset.h"
#include "engine/assets/Model.h"

namespace Orvane::Vehicle {

/// A team's colours. One picture serves all levels of detail: the models share their layout.
struct VisualLivery {
    std::string LiveryName;
    Engine::AssetRef<Engine::Picture> Picture;

    BOOST_DESCRIBE_CLASS(VisualLivery, (), (LiveryName, Picture), (), ())
};

/// One model of a bike and all that it and its rider can wear.
struct VehicleData {
    std::string Name;
    Engine::AssetRef<Engine::Model> BaseModel;
    std::string BaseMaterialName;  // part of the names of what takes the livery
    std::vector<VisualLivery> LiveriesBike;
    std::vector<VisualLivery> LiveriesRider;

    BOOST_DESCRIBE_CLASS(VehicleData, (),
                         (Name, BaseModel, BaseMaterialName, LiveriesBike, LiveriesRider), (), ())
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
