#pragma once

#include <vector>

#include "engine/base/DateTime.h"
#include "engine/cloud/IPlayerData.h"
#include "engine/cloud/local/Database.h"

namespace Engine::Cloud {

/// What one account has stored. The crowd's public values are those of that moment.
class StoredItems {
public:
    StoredItems(Database& database, std::int64_t account, Access access)
        : _database(database), _account(account), _access(access) {}

    /// Those of the keys that exist, in their order.
    Items Read(const std::vector<std::string>& keys, DateTime at) const;
    Items ReadAll(DateTime at) const;
    void Write(const IPlayerData::Values& values) const;

private:
    Items BroughtUp(Items items, DateTime at) const;

    Database& _database;
    std::int64_t _account;
    Access _access;
};

}  // namespace Engine::Cloud
