#pragma once

#include <string>

#include "engine/base/Share.h"
#include "engine/base/Signal.h"

namespace Engine::Cloud {

/// Advertisements that the player watches for a reward. Each kind of reward has a unit of its own.
class IAds : public Counted {
public:
    /// There is always one. Assign another to replace it.
    static Share<IAds>& Current();

    /// Ends in Started, once in the life of the process. That may take for ever: set a limit.
    virtual void Start() = 0;
    virtual void Load(std::string unit) = 0;
    virtual bool IsReady(std::string_view unit) const = 0;
    virtual void Show(std::string unit) = 0;

    Signal<> Started;
    // With the unit. Whoever watches to the end gets the reward first, and then it is hidden.
    Signal<const std::string&> Loaded;
    Signal<const std::string&> RewardReceived;
    Signal<const std::string&> Hidden;
    Signal<const std::string&, const std::string&> DisplayFailed;  // and why
};

}  // namespace Engine::Cloud
