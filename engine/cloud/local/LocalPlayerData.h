/*
 * Offers the player data interface on top of a shared LocalStore and keeps no items itself, so
 * each load asks the database again.
 */
#pragma once

#include "engine/cloud/IPlayerData.h"
#include "engine/cloud/local/LocalStore.h"

namespace Engine::Cloud {

class LocalPlayerData : public IPlayerData {
public:
    explicit LocalPlayerData(Share<LocalStore> store) : _store(std::move(store)) {}

    using IPlayerData::Save;
    // Overriding this one hides the base's other overloads of Save, which the using-declaration
    // brings back.
    Task<> Save(Write write) override;
    Task<Items> Load(std::vector<std::string> keys, Access access) override;
    Task<Items> LoadAll(Access access) override;
    Task<Items> LoadOfPlayer(std::string playerId, std::vector<std::string> keys) override;
    Task<Items> LoadAllOfPlayer(std::string playerId) override;
    Task<> DeleteKey(std::string key) override;
    Task<> DeleteAll(Access access) override;
    Task<std::vector<FoundPlayer>> FindPlayers(PlayerQuery query) override;

private:
    Share<LocalStore> _store;
};

}  // namespace Engine::Cloud
