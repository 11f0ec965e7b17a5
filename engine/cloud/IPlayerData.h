#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Task.h"
#include "engine/cloud/PlayerQuery.h"

namespace Engine::Cloud {

/// Who may read a value. The same key can have one of each.
enum class Access { Private, Public };

/// Values that the signed-in player keeps, and the public ones of others. An answer holds only the
/// keys that exist; an unknown player has none.
class IPlayerData : public Counted {
public:
    /// Values in JSON, by key.
    using Values = OrderedMap<std::string, std::string>;

    struct Condition {
        std::string Key;  // of a private value
        std::string Json;
    };
    struct Write {
        Values Private;
        Values Public;
        /// Refused as superseded when that value is not this one, or missing.
        std::optional<IPlayerData::Condition> Condition = {};
    };

    /// Either all are stored or none.
    virtual Task<> Save(Write write) = 0;
    Task<> Save(Values values, Access access) {
        if (access == Access::Public) return Save({.Private = {}, .Public = std::move(values)});
        return Save({.Private = std::move(values), .Public = {}});
    }
    virtual Task<Items> Load(std::vector<std::string> keys, Access access) = 0;
    virtual Task<Items> LoadAll(Access access) = 0;
    virtual Task<Items> LoadOfPlayer(std::string playerId, std::vector<std::string> keys) = 0;
    virtual Task<Items> LoadAllOfPlayer(std::string playerId) = 0;
    /// A private one.
    virtual Task<> DeleteKey(std::string key) = 0;
    virtual Task<> DeleteAll(Access access) = 0;

    /// Sorted by the filtered values, in the order of the filters.
    virtual Task<std::vector<FoundPlayer>> FindPlayers(PlayerQuery query) = 0;
};

}  // namespace Engine::Cloud
