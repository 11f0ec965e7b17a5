#pragma once

#include <span>
#include <string_view>

#include "engine/cloud/local/Database.h"

namespace Engine::Cloud {

/// A statement that a database of an earlier version lacks.
struct SchemaStep {
    int Version;
    std::string_view Statement;
};

/// Brings a database to the version of the last step; a new one starts at 0. Fails when it was
/// written by a later game.
void Upgrade(Database& database, std::span<const SchemaStep> steps);

}  // namespace Engine::Cloud
