/*
 * Serves configuration from text resources, where the key is the name of the resource. GetString
 * does the reading for the other getters, which parse its text, and ReadText hands a whole table
 * to a reader. No copy is kept here, so there is no order of calls to observe.
 */
#include "game/services/remote/OfflineRemoteDataService.h"

#include <fmt/format.h>

#include "engine/assets/TextResources.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/ParseValue.h"

namespace Orvane {

using namespace Engine;

Task<> OfflineRemoteDataService::FetchConfigsAsync() {
    Log::Info("Fetching configs in offline mode");
    // There is nothing to prepare, so the task ends at once and can't ask the player for a
    // connection.
    co_return;
}

bool OfflineRemoteDataService::GetBool(std::string_view id, bool defaultValue) const {
    // Text that doesn't parse as a flag gives the caller's default, and the numbers below work
    // alike.
    return ParseFlag(GetString(id, "")).value_or(defaultValue);
}

int OfflineRemoteDataService::GetInt(std::string_view id, int defaultValue) const {
    return ParseNumber<int>(GetString(id, "")).value_or(defaultValue);
}

float OfflineRemoteDataService::GetFloat(std::string_view id, float defaultValue) const {
    return ParseNumber<float>(GetString(id, "")).value_or(defaultValue);
}

std::string OfflineRemoteDataService::GetString(std::string_view id,
                                                std::string_view defaultValue) const {
    return TextResources::Read(id).value_or(std::string(defaultValue));
}

std::string OfflineRemoteDataService::GetJson(std::string_view id,
                                              std::string_view defaultValue) const {
    return GetString(id, defaultValue);
}

void OfflineRemoteDataService::ReadText(std::string_view id,
                                        const std::function<void(std::string_view)>& read) const {
    const std::optional<std::string> text = TextResources::Read(id);
    // An absent table and the text "null" both end here: the reader isn't called, and its target
    // keeps what it had.
    if (!text || *text == "null") return Log::Warning(fmt::format("There is no table {}.", id));
    try {
        read(*text);
    } catch (const std::exception& problem) {
        Log::Error(fmt::format("Error deserializing JSON from Resources for id {}: {}", id,
                               problem.what()));
    }
}

Task<> OfflineRemoteDataService::OnRegistered() {
    Log::Info("OfflineRemoteDataService registered");
    co_return;
}

Task<> OfflineRemoteDataService::OnUnregistered() {
    Log::Info("OfflineRemoteDataService unregistered");
    co_return;
}

}  // namespace Orvane
