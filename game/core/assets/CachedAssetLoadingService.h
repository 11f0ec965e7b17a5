/*
 * Declares an asset loader that holds what it has loaded in one map by address.
 */
#pragma once

#include <map>

#include "game/core/assets/IAssetLoadingService.h"

namespace Orvane::AssetLoading {

class CachedAssetLoadingService : public IAssetLoadingService {
public:
    Engine::Task<> OnUnregistered() override;

    using IAssetLoadingService::UnloadAsset;
    // The `using` above keeps the overload for an AssetRef visible, which this override would
    // otherwise hide.
    void UnloadAsset(const std::string& address) override;
    void UnloadAllAssets() override;

private:
    Engine::Task<AnyAsset> GetOrLoad(std::string address, Loader load) override;

    std::map<std::string, AnyAsset> _loadedAssets;  // by address
};

}  // namespace Orvane::AssetLoading
