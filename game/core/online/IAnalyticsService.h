#pragma once

#include <cstdint>
#include <string>
#include <variant>

#include "engine/base/OrderedMap.h"
#include "game/core/service/IService.h"

namespace Orvane {

/// Reports what players do. Senders choose the names; they are passed on as they are.
class IAnalyticsService : public Service::IService {
public:
    using Value = std::variant<std::string, std::int64_t, double, bool>;
    using Parameters = Engine::OrderedMap<std::string, Value>;

    virtual void LogEvent(const std::string& eventName) = 0;
    virtual void LogEvent(const std::string& eventName, const Parameters& parameters) = 0;
};

}  // namespace Orvane
