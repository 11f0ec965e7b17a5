/*
 * Turns events into lines of the log and sends them nowhere. Parameters are written out as one
 * JSON object, so that a line shows their names as well as their values.
 */
#include "game/services/analytics/OfflineAnalyticsService.h"

#include <fmt/format.h>

#include "engine/base/Json.h"
#include "engine/base/Log.h"

namespace Orvane {

namespace {

std::string Text(const IAnalyticsService::Parameters& parameters) {
    Engine::JsonWriter writer;
    writer.BeginObject();
    for (const auto& [name, value] : parameters) {
        writer.Member(name);
        // A value is a variant, and the visitor calls WriteJson with the type it holds just now.
        // The name has to be written before it.
        std::visit([&](const auto& content) { Engine::WriteJson(content, writer); }, value);
    }
    writer.EndObject();
    return writer.Take();
}

}  // namespace

void OfflineAnalyticsService::LogEvent(const std::string& eventName) {
    Engine::Log::Info("[OfflineAnalyticsService] Event Logged: " + eventName);
}

void OfflineAnalyticsService::LogEvent(const std::string& eventName, const Parameters& parameters) {
    Engine::Log::Info(fmt::format("[OfflineAnalyticsService] Event Logged: {} with parameters: {}",
                                  eventName, Text(parameters)));
}

Engine::Task<> OfflineAnalyticsService::OnRegistered() {
    Engine::Log::Info("[OfflineAnalyticsService] Registered (Offline Mode).");
    // With nothing to wait for, this is what makes the function a coroutine and gives it its task.
    co_return;
}

}  // namespace Orvane
