#include "game/services/remote/OfflineRemoteDataService.h"

#include <fmt/format.h>

#include <charconv>

#include "engine/assets/TextResources.h"
#include "engine/base/Characters.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"

namespace Orvane {

using namespace Engine;

namespace {

template <class T>
T ReadNumber(std::string_view id, T defaultValue) {
    const std::optional<std::string> text = TextResources::Read(id);
    if (!text) return defaultValue;
    const std::string_view digits = Trim(*text);
    T number{};
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    return error == std::errc() && end == digits.data() + digits.size() ? number : defaultValue;
}

}  // namespace

Task<> OfflineRemoteDataService::FetchConfigsAsync() {
    Log::Info("Fetching configs in offline mode");
    co_return;
}

bool OfflineRemoteDataService::GetBool(std::string_view id, bool defaultValue) const {
    const std::string text = ToLower(GetString(id, ""));
    const std::string_view word = Trim(text);
    return word == "true" ? true : word == "false" ? false : defaultValue;
}

int OfflineRemoteDataService::GetInt(std::string_view id, int defaultValue) const {
    return ReadNumber(id, defaultValue);
}

float OfflineRemoteDataService::GetFloat(std::string_view id, float defaultValue) const {
    return ReadNumber(id, defaultValue);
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
    if (!text || *text == "null") return Log::Warning(fmt::format("There is no table {}.", id));
    read(*text);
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
