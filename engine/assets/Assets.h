#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>

#include "engine/assets/AssetIndex.h"
#include "engine/assets/AssetLoad.h"
#include "engine/base/Signal.h"

namespace Engine {

/// Loads what the index lists. An asset exists once, however often it is loaded.
class Assets {
public:
    /// Makes the asset on the main thread.
    using Finish = std::function<Share<Asset>()>;
    /// Reads and decodes a file on any thread.
    using Reader = std::function<Finish(const std::filesystem::path& file)>;

    /// Beside the class of the asset:
    ///     static const bool registered = Assets::Register("Sound", &ReadSound);
    static bool Register(std::string kind, Reader reader);

    static void Open(AssetIndex index);
    static const AssetIndex& Index();

    /// Who writes to the log when a load fails.
    enum class Reports { Engine, Caller };
    /// An unknown address, or one of another kind, fails at once; all other loads end when tasks
    /// have their turn.
    template <class T>
    static AssetLoad<T> Load(std::string_view key, Reports reports = Reports::Engine) {
        return {std::string(key), LoadAsset(key, T::Kind, reports)};
    }
    /// For what must be there before the next line, as in scene files. None when it can't be had:
    /// the log then says why, once for each address.
    template <class T>
    static Share<T> Get(std::string_view key) {
        return Share<T>(static_cast<T*>(GetAsset(key, T::Kind).Get()));
    }
    template <class T>
    static bool Has(std::string_view key) {
        const AssetRecord* record = Index().Find(key);
        return record && record->Kind == T::Kind;
    }

    struct FailedLoad {
        std::string DebugName;
        std::exception_ptr Failure;
    };
    /// Hears of every failed load that the engine reports; the log does when nobody listens.
    static Signal<const FailedLoad&>& Failed();

    /// How many assets are in memory now.
    static std::size_t CountLoaded();

private:
    friend class Asset;
    static Task<Share<Asset>> LoadAsset(std::string_view key, std::string_view kind,
                                        Reports reports);
    static Task<Share<Asset>> ReadLater(AssetRecord record, Reports reports);
    static Share<Asset> GetAsset(std::string_view key, std::string_view kind);
    static const AssetRecord& Need(std::string_view key, std::string_view kind);
    static void Report(std::string address, Reports reports);
    static Share<Asset> Keep(const AssetRecord& record, Share<Asset> asset);
};

}  // namespace Engine
