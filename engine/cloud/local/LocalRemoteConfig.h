#pragma once

#include <filesystem>

#include "engine/cloud/IRemoteConfig.h"
#include "engine/cloud/local/LocalStore.h"

namespace Engine::Cloud {

/// Publishes the texts that come with the game, under their names; a folder may replace single
/// ones. Each fetch reads the files again, so that tables can be changed while the game runs.
class LocalRemoteConfig : public IRemoteConfig {
public:
    LocalRemoteConfig(Share<LocalStore> store, std::filesystem::path replacements)
        : _store(std::move(store)), _replacements(std::move(replacements)) {}

    Task<ConfigValues> Fetch(std::string userAttributes, std::string appAttributes) override;

private:
    Task<> Announce();

    Share<LocalStore> _store;
    std::filesystem::path _replacements;  // need not exist
};

}  // namespace Engine::Cloud
