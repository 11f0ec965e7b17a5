/*
 * Declares the remote data service that needs no connection, with the same interface as one that
 * fetches. Its getters can be used from construction on.
 */
#pragma once

#include "game/core/online/IRemoteDataService.h"

namespace Orvane {

/// Answers from the text resources that come with the game, one for each key.
class OfflineRemoteDataService : public IRemoteDataService {
public:
    // Set at construction, so that it already holds when the service is registered.
    OfflineRemoteDataService() { IsOffline = true; }

    Engine::Task<> FetchConfigsAsync() override;
    bool GetBool(std::string_view id, bool defaultValue) const override;
    int GetInt(std::string_view id, int defaultValue) const override;
    float GetFloat(std::string_view id, float defaultValue) const override;
    std::string GetString(std::string_view id, std::string_view defaultValue) const override;
    std::string GetJson(std::string_view id, std::string_view defaultValue) const override;

    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

protected:
    // Absent tables and standard exceptions from the reader end in the log, not with the caller.
    void ReadText(std::string_view id,
                  const std::function<void(std::string_view)>& read) const override;
};

}  // namespace Orvane
