#pragma once

#include "game/vehicle/package/Settings.h"

namespace Zelvic {

/// Where everyone finds the settings of all vehicles. Without a file for them, the defaults hold.
class B {
public:
    static const Zelvic::Settings& Settings();
    static const Zelvic::GameSettings& GameSettings() { return Settings().GameSettings; }
};

}  // namespace Zelvic
