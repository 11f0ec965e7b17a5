#pragma once

#include "engine/assets/Picture.h"
#include "engine/base/Task.h"
#include "game/records/boosts/TempModifier.h"

namespace Orvane {

/// How a kind of boost is shown.
struct BoostLook {
    std::string_view NameKey;  // the texts about it begin with it
    std::string_view IconAddress;

    static const BoostLook& Of(const TempModifier& modifier);
    Engine::Task<Engine::Share<Engine::Picture>> LoadIcon() const;
};

}  // namespace Orvane
