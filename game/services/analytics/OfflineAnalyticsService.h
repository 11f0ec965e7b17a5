#pragma once

#include "game/core/online/IAnalyticsService.h"

namespace Orvane {

/// Writes the events to the console and forgets them.
class OfflineAnalyticsService : public IAnalyticsService {
public:
    void LogEvent(const std::string& eventName) override;
    void LogEvent(const std::string& eventName, const Parameters& parameters) override;

    Engine::Task<> OnRegistered() override;
};

}  // namespace Orvane
