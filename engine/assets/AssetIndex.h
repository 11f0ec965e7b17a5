#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/assets/AssetRecord.h"

namespace Engine {

/// Lists every asset. Addresses arrive from remote tables and other players' records: they are
/// looked up here and never joined to a path.
class AssetIndex {
public:
    AssetIndex() = default;
    AssetIndex(AssetIndex&&) = default;  // the look-up points into the list, so there are no copies
    AssetIndex& operator=(AssetIndex&&) = default;

    /// Of the folder with everything authored. `makeIndex` and tests call it; the game reads its
    /// result.
    static AssetIndex Scan(const std::filesystem::path& content,
                           std::vector<std::string>& problems);
    static AssetIndex Read(const std::filesystem::path& file, const std::filesystem::path& content);
    void Write(const std::filesystem::path& file) const;

    /// By address or by id, in exact letter case; none when unknown.
    const AssetRecord* Find(std::string_view key) const;
    /// Those that carry every given label, sorted by address.
    std::vector<const AssetRecord*> WithLabels(const std::vector<std::string>& labels) const;
    const std::vector<AssetRecord>& All() const { return _records; }
    std::filesystem::path FileOf(const AssetRecord& record) const { return _content / record.File; }

private:
    void Sort();

    std::filesystem::path _content;
    std::vector<AssetRecord> _records;  // by address
    std::unordered_map<std::string_view, const AssetRecord*> _byKey;
};

}  // namespace Engine
