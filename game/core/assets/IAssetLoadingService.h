#pragma once

#include <string>
#include <vector>

#include "engine/assets/AssetRef.h"
#include "engine/base/Log.h"
#include "game/core/service/IService.h"

namespace Orvane::AssetLoading {

/// Loads assets and keeps them until they are unloaded, so that the next screen has them at once.
/// What can't be had is logged and reads as none.
///
///     const Share<Picture> icon = co_await assets->GetOrLoadAssetAsync<Picture>("BG_RARE");
class IAssetLoadingService : public Service::IService {
public:
    template <class TAsset>
    Engine::Task<Engine::Share<TAsset>> GetOrLoadAssetAsync(std::string address) {
        const auto load = [](const std::string& address) {
            return Begin(Engine::Assets::Load<TAsset>(address, Engine::Assets::Reports::Caller));
        };
        return As<TAsset>(GetOrLoad(std::move(address), load));
    }
    template <class TAsset>
    Engine::Task<Engine::Share<TAsset>> GetOrLoadAssetAsync(Engine::AssetRef<TAsset> reference) {
        if (!reference.Address().empty())
            co_return co_await GetOrLoadAssetAsync<TAsset>(reference.Address());
        Engine::Log::Error("[ASSET LOADING SERVICE] AssetReference is null.");
        co_return nullptr;
    }

    /// Whoever still holds the asset keeps it.
    virtual void UnloadAsset(const std::string& address) = 0;
    virtual void UnloadAllAssets() = 0;
    void UnloadAssets(const std::vector<std::string>& addresses) {
        for (const std::string& address : addresses)
            UnloadAsset(address);
    }
    template <class TAsset>
    void UnloadAsset(const Engine::AssetRef<TAsset>& reference) {
        UnloadAsset(reference.Address());
    }

protected:
    using AnyAsset = Engine::Share<Engine::Asset>;
    /// Its task fails with the reason why there is no such asset.
    using Loader = Engine::Task<AnyAsset> (*)(const std::string& address);

    virtual Engine::Task<AnyAsset> GetOrLoad(std::string address, Loader load) = 0;

private:
    template <class TAsset>
    static Engine::Task<AnyAsset> Begin(Engine::AssetLoad<TAsset> load) {
        const Engine::Share<TAsset> asset = co_await load.Done();
        if (!asset) std::rethrow_exception(load.Failure());
        co_return asset;
    }
    template <class TAsset>
    static Engine::Task<Engine::Share<TAsset>> As(Engine::Task<AnyAsset> task) {
        const AnyAsset asset = co_await task;
        co_return Engine::Share<TAsset>(dynamic_cast<TAsset*>(asset.Get()));
    }
};

}  // namespace Orvane::AssetLoading
