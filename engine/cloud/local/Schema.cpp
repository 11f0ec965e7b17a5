/*
 * Compares the version kept inside the database with that of the last step, and runs the steps in
 * between.
 */
#include "engine/cloud/local/Schema.h"

#include <fmt/format.h>

#include "engine/base/Error.h"

namespace Engine::Cloud {
namespace {

std::int64_t VersionOf(Database& database) {
    Database::Rows rows = database.Select("PRAGMA user_version");
    rows.Next();
    return rows.Integer(0);
}

}  // namespace

void Upgrade(Database& database, std::span<const SchemaStep> steps) {
    // There must be at least one step, and the highest version must stand last.
    const int newest = steps.back().Version;
    if (VersionOf(database) == newest) return;
    database.Write([&] {
        // Another process may have been faster.
        const std::int64_t version = VersionOf(database);
        if (version > newest) throw Error("it was written by a later version of the game");
        for (const SchemaStep& step : steps)
            if (step.Version > version) database.Run(step.Statement);
        database.Run(fmt::format("PRAGMA user_version = {}", newest));
    });
}

}  // namespace Engine::Cloud
