#pragma once

#include "game/core/online/IAnalyticsService.h"

namespace Orvane {

class CloudAnalyticsService : public IAnalyticsService {
public:
    void LogEvent(const std::string& eventName) override;
    void LogEvent(const std::string& eventName, const Parameters& parameters) override;

    /// Gives the player's consent without asking him, which is right only for a cloud that keeps
    /// everything on his machine.
    Engine::Task<> OnRegistered() override;
};

}  // namespace Orvane
