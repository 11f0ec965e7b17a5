/*
 * Hands each event to the analytics of the current cloud backend and then notes it in the log. The
 * backend is asked for anew at each call, so nothing is kept here between events.
 */
#include "game/services/analytics/CloudAnalyticsService.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"

namespace Orvane {

using Engine::Cloud::Backend;

void CloudAnalyticsService::LogEvent(const std::string& eventName) {
    Backend::Current().Analytics->Record(eventName);
    Engine::Log::Info("[CloudAnalyticsService] Event Logged: " + eventName);
}

void CloudAnalyticsService::LogEvent(const std::string& eventName, const Parameters& parameters) {
    Backend::Current().Analytics->Record(eventName, parameters);
    // Only the number of parameters reaches the log; their values go to the backend alone.
    Engine::Log::Info(fmt::format("[CloudAnalyticsService] Event Logged: {} with {} parameters",
                                  eventName, parameters.Size()));
}

Engine::Task<> CloudAnalyticsService::OnRegistered() {
    Engine::Log::Info("[CloudAnalyticsService] Registered and ready.");
    Backend::Current().Analytics->SetConsent(true, true);
    return {};
}

}  // namespace Orvane
