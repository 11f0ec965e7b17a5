/*
 * Tests a table whose rows come from the sprites of a picture sheet and not from a file of data.
 * Small pictures are written into a folder declared as the sheet BADGES, and initializing the
 * table turns each usable name into a row. The tests cover names that can't serve as rows, a
 * repeated start, and a start before the sheet exists.
 */
#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/assets/Picture.h"
#include "engine/base/Files.h"
#include "engine/base/TaskLoop.h"
#include "game/core/assets/CachedAssetLoadingService.h"
#include "game/core/data/AtlasDatabase.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

struct BadgeData {
    std::uint16_t ID = 0;
    std::string AssetName;
    // AtlasDatabase fills each row through this, with the number from the sprite's name and the
    // whole name.
    void Initialize(std::uint16_t id, std::string spriteName) {
        ID = id;
        AssetName = std::move(spriteName);
    }
};
// The key names the sheet and has to match the one in folder.asset below.
class BadgeDatabase : public AtlasDatabase<BadgeData, BadgeDatabase> {
    std::string_view Key() const override { return "BADGES"; }
};

class AtlasTest : public EngineTest {
protected:
    AtlasTest() {
        Service::ServiceLocator::Current().RegisterOrReplace<AssetLoading::IAssetLoadingService>(
            MakeShare<AssetLoading::CachedAssetLoadingService>());
    }
    // The table's instance is static; ending the game drops it, so the next test starts without
    // one.
    ~AtlasTest() override { OneGame::End(); }

    static void WriteSheet() {
        const std::filesystem::path folder = Application::Options().ContentFolder / "badges";
        Files::CreateFolder(folder);
        Files::Write(folder / "folder.asset", R"({ "Sheet": "BADGES" })");
        PictureFile dot;
        dot.Width = dot.Height = 1;
        dot.Pixels.resize(4);
        // Two names carry the ID 3, "x" is no number, and 70000 is beyond the 65535 that a 16-bit
        // ID can hold.
        for (const char* name : {"Comet_3", "Falcon_1", "Otter_3", "Wolf_x", "Yak_70000"})
            dot.Write(folder / (std::string(name) + ".png"));
        std::vector<std::string> problems;
        // Scanned again, as the index opened earlier doesn't know the new folder.
        Assets::Open(AssetIndex::Scan(Application::Options().ContentFolder, problems));
    }
    static void Initialize() { TaskLoop::Main().RunUntilDone(BadgeDatabase::InitializeAsync()); }
};

TEST_F(AtlasTest, EachSpriteOfASheetIsARowByTheNumberInItsName) {
    WriteSheet();
    Initialize();
    EXPECT_THAT(TakeProblems(), ElementsAre(HasSubstr("Duplicate ID 3"), HasSubstr("'Wolf_x'"),
                                            HasSubstr("'Yak_70000'")));
    // Building the rows again would log the three problems a second time, and these would fail the
    // test.
    Initialize();  // is there already
    const auto badges = BadgeDatabase::GetInstance();
    // Rows keep the sheet's order and aren't sorted by ID. Comet_3 opens the place of 3 before
    // Falcon_1, and Otter_3 then takes over that place as the later of the two.
    EXPECT_THAT(badges->IDs(), ElementsAre(3, 1));
    const std::string name = badges->GetDataByID(3)->AssetName;
    EXPECT_EQ(name, "Otter_3");
    EXPECT_TRUE(Assets::Get<Picture>("BADGES[" + name + "]"));
}

TEST_F(AtlasTest, WithoutItsSheetItFailsUntilThatIsThere) {
    Initialize();
    EXPECT_EQ(TakeProblems().size(), 2u);
    EXPECT_THROW(BadgeDatabase::GetInstance(), InvalidOperation);
    WriteSheet();
    // The failure before must not be remembered: with the sheet in place the same call succeeds.
    Initialize();
    TakeProblems();
    EXPECT_EQ(BadgeDatabase::GetInstance()->IDs().size(), 2u);
}

}  // namespace
}  // namespace Orvane
