#pragma once

#include <string>

#include "engine/assets/DataAsset.h"
#include "engine/base/Color.h"
#include "engine/base/OrderedMap.h"

namespace Engine {

/// The colours of the game's look by name. Files and texts say "accent" wherever a colour may
/// stand, so that a change of look is a change of one file: data/Theme.json.
class Theme final : public DataAsset {
public:
    OrderedMap<std::string, Color> Colors;

    void OnRead() override;

private:
    BOOST_DESCRIBE_CLASS(Theme, (DataAsset), (Colors), (), ())
};

}  // namespace Engine
