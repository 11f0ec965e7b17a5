#pragma once

#include <boost/describe/enum.hpp>

#include "engine/assets/AssetRef.h"
#include "engine/assets/DataAsset.h"
#include "engine/scene/Template.h"
#include "game/core/constants/Layers.h"

namespace Zelvic {

enum class MeasurementSystem { KM, Mile };
BOOST_DESCRIBE_ENUM(MeasurementSystem, KM, Mile)

struct GameSettings {
    MeasurementSystem EnumMeasurementSystem = MeasurementSystem::KM;
    int LayerForAiDetection = Layers::BIKES;  // where riders of the computer see others
    /// For scenes that have no car of their own.
    std::vector<Engine::AssetRef<Engine::Template>> AvailableVehicles;

    BOOST_DESCRIBE_CLASS(GameSettings, (),
                         (EnumMeasurementSystem, LayerForAiDetection, AvailableVehicles), (), ())
};

/// What a player brings into a scene for free driving. Races load none of it.
struct ResourcesSettings {
    Engine::AssetRef<Engine::Template> DesktopPlayerController;
    Engine::AssetRef<Engine::Template> MobilePlayerController;
    Engine::AssetRef<Engine::Template> PackageMainCamera;

    BOOST_DESCRIBE_CLASS(ResourcesSettings, (),
                         (DesktopPlayerController, MobilePlayerController, PackageMainCamera), (),
                         ())
};

/// What holds for all vehicles.
class Settings : public Engine::DataAsset {
public:
    Zelvic::GameSettings GameSettings;
    Zelvic::ResourcesSettings ResourcesSettings;

    /// Where everyone finds them. Without a file, the defaults hold.
    static const Settings& Shared();

private:
    BOOST_DESCRIBE_CLASS(Settings, (DataAsset), (GameSettings, ResourcesSettings), (), ())
};

}  // namespace Zelvic
