#pragma once

#include <cstdint>
#include <string>
#include <variant>

#include "engine/base/OrderedMap.h"
#include "engine/base/Share.h"

namespace Engine::Cloud {

/// Reports what players do. It never fails and never answers; without consent it drops everything.
///
/// The game gives this consent by itself, which is right only while nothing leaves the machine.
class IAnalytics : public Counted {
public:
    using Value = std::variant<std::string, std::int64_t, double, bool>;
    using Parameters = OrderedMap<std::string, Value>;

    virtual void SetConsent(bool toAnalytics, bool toAdvertising) = 0;
    virtual void Record(std::string name, Parameters parameters = {}) = 0;
};

}  // namespace Engine::Cloud
