/*
 * Fetches the published values from the backend and answers the getters from the last set that
 * arrived. OnRegistered first subscribes to the backend's signal and then fetches, so listeners of
 * OnConfigsUpdated hear of the first fetch, too. The values themselves come from the result of the
 * fetch; the signal only passes the news on.
 */
#include "game/services/remote/CloudRemoteDataService.h"

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"
#include "game/core/Keys.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/online/ConnectivityRetryRequestEvent.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane {

using namespace Engine;
using Cloud::ConfigOrigin;
using Cloud::ConfigValues;
using Debugger::OrvaneLogger;

namespace {

// By these the designers could give groups of players different values. Nobody is told apart yet.
constexpr const char* UserAttributes = R"({"expansionFlag":false})";
constexpr const char* AppAttributes = R"({"level":0,"score":0,"appVersion":null})";

}  // namespace

Task<> CloudRemoteDataService::FetchConfigsAsync() {
    // Read once before the loop, so that every attempt follows the same rule even if the tutorial
    // ends during a fetch.
    const bool isInTutorial = OnboardingUtils::UsingOffline();  // which may end meanwhile
    while (true) {
        OrvaneLogger::Log("[Cloud Remote Data Service] Fetching Remote Configs...");
        const Task<ConfigValues> fetch =
            Cloud::Backend::Current().RemoteConfig->Fetch(UserAttributes, AppAttributes);
        // The failure is taken as a value, because a coroutine can't await inside a catch handler
        // and the player is asked below.
        const std::exception_ptr failure = co_await FailureOf(fetch);
        if (!failure) {
            // Replaced only on success: when a later fetch fails, the earlier values go on
            // answering.
            _appConfig = fetch.Result();
            _isOperational = true;
            co_return;
        }
        Log::Error("[Cloud Remote Data Service] Failed to fetch remote configs: " +
                   Describe(failure));
        // The tutorial does without, and whoever needs the tables there tells of it himself.
        if (isInTutorial) std::rethrow_exception(failure);
        const bool triesAgain =
            co_await RetryRequest::Ask({.TitleKey = std::string(Keys::LOCA_NOINTERNET_TITLE),
                                        .MessageKey = std::string(Keys::LOCA_NOINTERNET_MESSAGE)});
        // Whoever refuses another try ends the loop, and the caller gets the failure of the last
        // attempt.
        if (!triesAgain) std::rethrow_exception(failure);
    }
}

bool CloudRemoteDataService::GetBool(std::string_view id, bool defaultValue) const {
    return _appConfig.Bool(id, defaultValue);
}

int CloudRemoteDataService::GetInt(std::string_view id, int defaultValue) const {
    return _appConfig.Integer(id, defaultValue);
}

float CloudRemoteDataService::GetFloat(std::string_view id, float defaultValue) const {
    return _appConfig.Float(id, defaultValue);
}

std::string CloudRemoteDataService::GetString(std::string_view id,
                                              std::string_view defaultValue) const {
    return _appConfig.Text(id, defaultValue);
}

std::string CloudRemoteDataService::GetJson(std::string_view id,
                                            std::string_view defaultValue) const {
    // This only warns; the lookup below still runs and yields the default while no values are
    // there.
    if (!_isOperational)
        Log::Warning("CloudRemoteDataService is not operational, returning default value");
    return _appConfig.Text(id, defaultValue);
}

void CloudRemoteDataService::ReadText(std::string_view id,
                                      const std::function<void(std::string_view)>& read) const {
    // Before the first successful fetch the reader isn't called at all, so its target stays as it
    // was.
    if (!_isOperational) return;
    // The default is the JSON word for no value, so an absent key and a published null take the
    // same path. Both give a warning, and the reader still gets the text "null". What it throws
    // goes on to the caller.
    const std::string text = _appConfig.Text(id, "null");
    if (text == "null") Log::Warning(fmt::format("There is no table {}.", id));
    read(text);
}

void CloudRemoteDataService::ApplyRemoteConfig(ConfigOrigin origin) {
    // The origin decides only what is logged. The listeners are told in every case, even when
    // nothing but defaults is there.
    switch (origin) {
        case ConfigOrigin::Defaults:
            OrvaneLogger::Log(
                "No settings loaded this session and no local cache file exists; using default "
                "values.");
            break;
        case ConfigOrigin::Cached:
            OrvaneLogger::Log(
                "No settings loaded this session; using cached values from a previous session.");
            break;
        case ConfigOrigin::Remote:
            OrvaneLogger::Log("New settings loaded this session; update values accordingly.");
            break;
    }
    OnConfigsUpdated.Raise();
}

Task<> CloudRemoteDataService::OnRegistered() {
    _fetched = Cloud::Backend::Current().RemoteConfig->Fetched.Add(
        *this, &CloudRemoteDataService::ApplyRemoteConfig);
    // The task is handed on, so registration is complete only when the fetch is, and a failure of
    // the fetch becomes one of the registration.
    return FetchConfigsAsync();
}

Task<> CloudRemoteDataService::OnUnregistered() {
    // Without this the backend's signal would keep a handler of a service that is no longer
    // registered.
    _fetched.Remove();
    co_return;
}

}  // namespace Orvane
