/*
 * Checks that the backup on the device can be read after an interrupted write and belongs to one
 * account. The text and its IV are in separate files, so a stop between the steps can leave an old
 * one beside a new one. The tests save real backups and then put the files into such states by
 * hand.
 */
#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "engine/base/TaskLoop.h"
#include "engine/cloud/Backend.h"
#include "game/cards/PlayerTest.h"
#include "game/saving/GameStateBackup.h"
#include "game/saving/StoredRecord.h"

namespace Orvane::LocalSave {
namespace {

using namespace Engine;

class BackupFileTest : public PlayerTest {
protected:
    // Fills the player's records and signs in before any backup is written, as a backup is tied to
    // the account.
    BackupFileTest() {
        for (const auto& record : GameStateSystem::StoredRecord::All())
            if (record.Take) Wait(record.Take(State(), record, {}));
        Wait(Cloud::Backend::Current().Accounts->SignInAnonymously());
        Service::ServiceLocator::Current().Need<ISaveLoadService>()->Load();
        TakeProblems();  // there was no file of settings yet
    }
    static void Wait(Task<> task) { TaskLoop::Main().RunUntilDone(std::move(task)); }
};

TEST_F(BackupFileTest, CanBeReadWhereverItsWritingStops) {
    const auto file = [](const char* name) { return DataFolder::Path() / name; };
    Wait(SaveGameStateBackup(State()));
    const std::string firstKey = Files::Read(file("b_iv.json"));
    const std::string firstText = Files::Read(file("b.json"));
    Wait(SaveGameStateBackup(State()));
    // Sets up a stop before the last step: the text is new, its IV is still in the next file, and
    // the usual file has the old one. Reading must therefore try both.
    Files::Write(file("b_iv_next.json"), Files::Read(file("b_iv.json")));
    Files::Write(file("b_iv.json"), firstKey);
    EXPECT_TRUE(LoadGameStateBackup());  // before the last of three steps
    // Now the text is old too, and it is the usual IV that fits while the next one is ahead of it.
    Files::Write(file("b.json"), firstText);
    EXPECT_TRUE(LoadGameStateBackup());  // after the first
}

TEST_F(BackupFileTest, ServesNobodyElseOnThisDevice) {
    Wait(SaveGameStateBackup(State()));
    EXPECT_TRUE(LoadGameStateBackup());
    Wait(Cloud::Backend::Current().Accounts->SignOut(true));
    // This sign-in makes another player, who must get neither the records nor the settings of the
    // one before.
    Wait(Cloud::Backend::Current().Accounts->SignInAnonymously());
    EXPECT_FALSE(LoadGameStateBackup());
    EXPECT_FALSE(LoadSettingsOfBackup());
}

}  // namespace
}  // namespace Orvane::LocalSave
