#include "engine/cloud/local/LocalRemoteConfig.h"

#include "engine/assets/Assets.h"
#include "engine/base/Files.h"

namespace Engine::Cloud {
namespace {

constexpr std::string_view Home = "resources/";

struct Source {
    std::string Key;
    std::filesystem::path File;
};

std::vector<Source> ShippedTexts() {
    std::vector<Source> sources;
    for (const AssetRecord& record : Assets::Index().All()) {
        if (record.Kind != "Text" || !record.Address.starts_with(Home)) continue;
        std::string key = record.Address.substr(Home.size());
        // Folders below hold what is no table.
        if (key.find('/') != std::string::npos) continue;
        sources.push_back({std::move(key), Assets::Index().FileOf(record)});
    }
    return sources;
}

// Editors leave copies beside a table, as in SERIES.json~.
bool IsTable(const std::filesystem::path& file) {
    const std::filesystem::path kind = file.extension();
    return std::filesystem::is_regular_file(file) &&
           (kind.empty() || kind == ".json" || kind == ".txt");
}

}  // namespace

Task<ConfigValues> LocalRemoteConfig::Fetch(std::string, std::string) {
    const ConfigValues values = co_await _store->Run(
        Call::FetchConfig, [sources = ShippedTexts(), replacements = _replacements](Database&) {
            ConfigValues::Texts texts;
            for (const Source& source : sources)
                texts.Set(source.Key, Files::ReadText(source.File));
            for (const std::filesystem::path& file : Files::List(replacements))
                if (IsTable(file)) texts.Set(file.stem().string(), Files::ReadText(file));
            return ConfigValues(std::move(texts));
        });
    Announce().Forget("the news of a fetched configuration");
    co_return values;
}

// Those who hear it read the values at once, so whoever waits for the fetch must have them by then.
Task<> LocalRemoteConfig::Announce() {
    co_await NextFrame();
    Fetched.Raise(ConfigOrigin::Remote);
}

}  // namespace Engine::Cloud
