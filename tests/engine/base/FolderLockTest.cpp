/*
 * Checks that a folder can be locked once at a time, and that the lock can be taken again after
 * release.
 */
#include "engine/base/FolderLock.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "support/FreshDataFolder.h"

namespace Engine {
namespace {

TEST(FolderLock, LetsOneGameInAtATime) {
    const FreshDataFolder folder;
    FolderLock first(folder.Path);
    EXPECT_THROW(FolderLock{folder.Path}, Error);
    // Assigning an empty lock gives up the one held.
    first = {};
    EXPECT_NO_THROW(FolderLock{folder.Path});
}

}  // namespace
}  // namespace Engine
