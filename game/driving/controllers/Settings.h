#pragma once

#include <boost/describe/enum.hpp>

#include "engine/assets/DataAsset.h"
#include "game/core/constants/Layers.h"

namespace Zelvic {

enum class MeasurementSystem { KM, Mile };
BOOST_DESCRIBE_ENUM(MeasurementSystem, KM, Mile)

struct GameSettings {
    MeasurementSystem EnumMeasurementSystem = MeasurementSystem::KM;
    int LayerForAiDetection = Layers::BIKES;  // where riders of the computer see others

    BOOST_DESCRIBE_CLASS(GameSettings, (), (EnumMeasurementSystem, LayerForAiDetection), (), ())
};

/// What holds for all vehicles.
class Settings : public Engine::DataAsset {
public:
    Zelvic::GameSettings GameSettings;

    /// Where everyone finds them. Without a file, the defaults hold.
    static const Settings& Shared();

private:
    BOOST_DESCRIBE_CLASS(Settings, (DataAsset), (GameSettings), (), ())
};

}  // namespace Zelvic
