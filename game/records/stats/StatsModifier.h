#pragma once

#include <cstdint>

#include "engine/base/Share.h"

namespace Orvane::StatsSystem {

/// Changes one stat for as long as it is registered. Many riders may share one.
class StatsModifier : public Engine::Counted {
public:
    virtual std::int32_t Modify(std::int32_t value) const = 0;
    /// The lowest comes first.
    std::int32_t Priority() const { return _priority; }

protected:
    explicit StatsModifier(std::int32_t priority) : _priority(priority) {}

private:
    std::int32_t _priority;
};

}  // namespace Orvane::StatsSystem
