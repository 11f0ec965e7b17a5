#pragma once

#include "engine/cloud/IRemoteConfig.h"
#include "game/core/online/IRemoteDataService.h"

namespace Orvane {

/// Answers from what was published when it was registered. Until then, every value is its default.
class CloudRemoteDataService : public IRemoteDataService, public Engine::Owner {
public:
    /// Asks the player to try again for as long as it fails.
    Engine::Task<> FetchConfigsAsync() override;
    bool GetBool(std::string_view id, bool defaultValue) const override;
    int GetInt(std::string_view id, int defaultValue) const override;
    float GetFloat(std::string_view id, float defaultValue) const override;
    std::string GetString(std::string_view id, std::string_view defaultValue) const override;
    std::string GetJson(std::string_view id, std::string_view defaultValue) const override;

    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

protected:
    /// An absent key gives no value, whatever the default; a broken text throws.
    void ReadText(std::string_view id,
                  const std::function<void(std::string_view)>& read) const override;

private:
    void ApplyRemoteConfig(Engine::Cloud::ConfigOrigin origin);

    Engine::Cloud::ConfigValues _appConfig;
    bool _isOperational = false;
    Engine::Subscription _fetched;
};

}  // namespace Orvane
