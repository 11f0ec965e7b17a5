/*
 * Checks in the open looks card that a picture still locked can't be chosen and that winning it
 * unlocks it at once, without opening the card again.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/records/GameState.h"
#include "game/records/PlayerData.h"
#include "game/rewards/TeamImageReward.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

using ProfileTest = GameTest;

TEST_F(ProfileTest, APictureCanBeChosenAsSoonAsItIsWon) {
    Engine::Object& content =
        *Engine::Scenes::Find("SocialPopups")->Roots()[0]->Find("Screen/ProfileLooks/Card/Content");
    content.Parent()->Parent()->SetActive(true);
    ASSERT_TRUE(RunUntil([&] { return content.Find("Pictures/3"); }, 5));
    // Clicks the picture and returns what the record then holds; a refused click leaves the old
    // value, 0.
    const auto choose = [&] {
        content.Find("Pictures/3")->Get<Engine::Button>()->Click();
        return Record<PlayerData>().TeamImageID;
    };
    const auto count = [&] {
        return content.Find("PicturesHead/Count")->Get<Engine::Label>()->Text;
    };
    EXPECT_EQ(choose(), 0);
    EXPECT_EQ(count(), "1/13");
    RewardSystem::TeamImageReward(3).Grant();
    EXPECT_EQ(count(), "2/13");
    EXPECT_EQ(choose(), 3);
}

}  // namespace
}  // namespace Orvane
