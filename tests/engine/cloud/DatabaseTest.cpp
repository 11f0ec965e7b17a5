/*
 * Checks that an older database is brought up to date step by step, and that one can be read where
 * no file can be made beside it.
 */
#include "engine/cloud/local/Schema.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "support/FreshDataFolder.h"

namespace Engine::Cloud {
namespace {

TEST(Schema, AnOlderDatabaseGetsOnlyWhatItLacks) {
    constexpr SchemaStep Steps[] = {
        {1, "CREATE TABLE a (x)"}, {2, "CREATE TABLE b (x)"}, {3, "INSERT INTO b VALUES (1)"}};
    const std::span<const SchemaStep> all(Steps);
    const FreshDataFolder folder;
    Database database(folder.Path / "Store.db");
    // The 3 comes twice on purpose: a repeated INSERT would make the count 2.
    for (const std::size_t version : {1, 2, 3, 3})
        Upgrade(database, all.first(version));
    Database::Rows rows = database.Select("SELECT count(*) FROM b");
    rows.Next();
    EXPECT_EQ(rows.Integer(0), 1);
    // The database is at step 3, so a program that knows only two must refuse it.
    EXPECT_THROW(Upgrade(database, all.first(2)), Error);
}

TEST(Database, IsReadWhereNothingCanBeMadeBesideIt) {
    const FreshDataFolder folder;
    const auto file = folder.Path / "Store.db";
    // The temporary closes the database before the folder takes the name SQLite uses for its
    // shared memory.
    Database(file).Run("CREATE TABLE a (x)");
    Files::CreateFolder(folder.Path / "Store.db-shm");  // in its way, as a full disk is
    Database database(file);
    EXPECT_TRUE(database.Select("SELECT count(*) FROM a").Next());
}

}  // namespace
}  // namespace Engine::Cloud
