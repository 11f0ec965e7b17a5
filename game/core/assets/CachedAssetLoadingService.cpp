/*
 * Keeps loaded assets by address, so that a later request gets the stored one without loading. A
 * request that fails gives null, which callers must expect. Entries stay until they are unloaded
 * singly or all together, at the latest when the service is unregistered.
 */
#include "game/core/assets/CachedAssetLoadingService.h"

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "game/core/debugger/OrvaneLogger.h"

namespace Orvane::AssetLoading {

Engine::Task<> CachedAssetLoadingService::OnUnregistered() {
    UnloadAllAssets();
    return {};
}

Engine::Task<IAssetLoadingService::AnyAsset> CachedAssetLoadingService::GetOrLoad(
    std::string address, Loader load) {
    if (address.empty()) {
        Engine::Log::Error("[ASSET LOADING SERVICE] Address is null or empty.");
        co_return nullptr;
    }
    const auto loaded = _loadedAssets.find(address);
    if (loaded != _loadedAssets.end()) co_return loaded->second;

    try {
        const AnyAsset asset = co_await load(address);
        // Reached only if the load didn't throw, so a failed address is tried again at the next
        // request. If another request has stored the same address meanwhile, this asset replaces
        // it.
        _loadedAssets.insert_or_assign(address, asset);
        co_return asset;
    } catch (const Engine::Cancelled&) {
        co_return nullptr;  // the game has ended meanwhile
    } catch (const std::exception& failure) {
        Engine::Log::Error("[ASSET LOADING SERVICE] Failed to load asset: " + address +
                           " (address)\n" + failure.what());
        co_return nullptr;
    }
}

void CachedAssetLoadingService::UnloadAsset(const std::string& address) {
    // The number of erased entries tells whether the address was there; an unknown one brings just
    // a warning.
    if (_loadedAssets.erase(address) > 0) return;
    Engine::Log::Warning("[ASSET LOADING SERVICE] Asset not found for unloading: " + address);
}

void CachedAssetLoadingService::UnloadAllAssets() {
    _loadedAssets.clear();
    Debugger::OrvaneLogger::Log("[ASSET LOADING SERVICE] All assets unloaded.");
}

}  // namespace Orvane::AssetLoading
