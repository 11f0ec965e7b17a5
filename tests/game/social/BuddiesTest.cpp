#include "game/records/BuddiesData.h"
#include "game/records/Keys.h"
#include "game/records/PlayerData.h"

#include "engine/assets/TextResources.h"
#include "engine/base/Waits.h"
#include "game/cards/PlayerTest.h"
#include "game/cards/packs/BoosterDeliveryService.h"
#include "game/core/online/IProfileService.h"
#include "game/records/RecentOpponentsData.h"
#include "game/social/buddies/ClaimNextReward.h"

namespace Orvane {
namespace {

/// What other players let everybody read.
class OtherPlayers : public GameStateSystem::IProfileService {
public:
    // A player who isn't in this map has no public record at all, which is how a test makes a
    // friend vanish.
    std::map<std::string, std::uint32_t> DuelWins;  // by player
    // Makes a public read last a frame, so that a second call can come while the first one is
    // still waiting.
    bool IsSlow = false;

    using IProfileService::SaveData;
    Engine::Task<> SaveData(GameStateSystem::ProfileValues, bool, bool) override { return {}; }
    Engine::Task<> SaveAll(GameStateSystem::ProfileValues,
                           GameStateSystem::ProfileValues) override {
        return {};
    }
    Engine::Task<std::optional<std::string>> LoadText(std::string, bool) override {
        co_return std::nullopt;
    }
    bool SetAside(const std::string&) override { return false; }
    Engine::Task<> DeleteAllData() override { return {}; }
    Engine::Task<> ForceSave() override { return {}; }
    void SuspendSave(bool) override {}
    void Close() override {}

protected:
    // Both texts are taken by value, because the coroutine may wait a frame and references could
    // be dangling by then.
    Engine::Task<std::optional<std::string>> LoadPublicText(std::string key,
                                                            std::string playerID) override {
        if (IsSlow) co_await Engine::NextFrame();
        const auto player = DuelWins.find(playerID);
        if (player == DuelWins.end()) co_return std::nullopt;
        if (key == Keys::GAME_STATE_PLAYER) co_return R"({"Name": "Somebody"})";
        // The doubled braces are literal ones for fmt: 40 wins become {"SprintsDuelWins": 40}.
        // Every key other than the player's gets this answer.
        co_return fmt::format(R"({{"SprintsDuelWins": {}}})", player->second);
    }
};

class BuddiesTest : public PlayerTest {
protected:
    // Members are initialized before this body runs, so both shares exist here although they are
    // declared below. The game state gets the same BuddiesData that the tests hold, and a change
    // on either side is seen on the other.
    BuddiesTest() {
        Service::ServiceLocator::Current().RegisterOrReplace<GameStateSystem::IProfileService>(
            _others);
        Service::ServiceLocator::Current().RegisterOrReplace<Boosters::IBoosterDeliveryService>(
            Engine::MakeShare<Boosters::BoosterDeliveryService>());
        State().Buddies = _buddies;
    }

    Engine::Share<OtherPlayers> _others = Engine::MakeShare<OtherPlayers>();
    Engine::Share<BuddiesData> _buddies = Engine::MakeShare<BuddiesData>();
};

// The 40 wins before the pin count nothing, and 43 gives 3 points. A fall to 35 takes none away
// but becomes the new base, so 36 adds one and makes 4. The leap to 9000 stops at 300, the points
// of the last reward.
TEST_F(BuddiesTest, WinsCountFromThePinOnAndUpToTheLastReward) {
    struct Step {
        std::string Name;
        std::uint32_t Wins;
        std::uint32_t Points;
    };
    const Step steps[] = {{"won before", 40, 0},
                          {"wins three", 43, 3},
                          {"lost his record", 35, 3},
                          {"wins again", 36, 4},
                          {"wins without an end", 9000, 300}};
    _others->DuelWins["friend"] = 40;
    BuddiesData::ToggleBuddy("friend").Forget("a test");
    for (const Step& step : steps) {
        _others->DuelWins["friend"] = step.Wins;
        BuddiesData::UpdateBuddies().Forget("a test");
        EXPECT_EQ(_buddies->BuddiesProgression, step.Points) << step.Name;
    }

    // The 300 points reach all three rewards, so the fourth call finds nothing left and must not
    // raise the count.
    for (int i = 0; i < 4; ++i)
        ClaimNextReward(*_buddies);
    EXPECT_EQ(_buddies->BuddiesRewardsClaimed, 3u);
    const std::int32_t set = _buddies->BuddiesRewardsID;
    BuddiesData::ResetProgression().Forget("a test");
    // A reset clears points and claims but leaves the chosen set of rewards as it was.
    EXPECT_EQ(_buddies->BuddiesProgression + _buddies->BuddiesRewardsClaimed, 0u);
    EXPECT_EQ(_buddies->BuddiesRewardsID, set);

    // Without a public record the friend counts as gone and is unpinned.
    _others->DuelWins.clear();
    BuddiesData::UpdateBuddies().Forget("a test");
    EXPECT_EQ(_buddies->GetBuddiesCount(), 0);
}

TEST_F(BuddiesTest, AFaultyTableTakesNoPoints) {
    _others->DuelWins["friend"] = 40;
    BuddiesData::ToggleBuddy("friend").Forget("a test");
    _buddies->AddDebugProgression(200);
    // ReadText never calls back, so the update finds no reward table and has no last reward to
    // limit the points by. The 200 points must outlast that.
    struct NoTables : OfflineRemoteDataService {
        void ReadText(std::string_view,
                      const std::function<void(std::string_view)>&) const override {}
    };
    Service::ServiceLocator::Current().RegisterOrReplace<IRemoteDataService>(
        Engine::MakeShare<NoTables>());
    BuddiesData::UpdateBuddies().Forget("a test");
    EXPECT_EQ(_buddies->BuddiesProgression, 200u);
    TakeProblems();
}

TEST_F(BuddiesTest, AShorterTableTakesNeitherPointsNorTheSet) {
    _others->DuelWins["friend"] = 40;
    BuddiesData::ToggleBuddy("friend").Forget("a test");
    _buddies->AddDebugProgression(200);
    _buddies->BuddiesRewardsID = 2;
    Engine::TextResources::Replace(
        {{"BUDDIES_REWARDS", R"([{"BuddiesRewards":[{"PointToUnlock":60}]}])"}});
    // The only set now ends at 60. Ten more wins must neither cut the 200 points to 60 nor raise
    // them to 210, and set 2 stays chosen although the table no longer has it.
    _others->DuelWins["friend"] = 50;
    BuddiesData::UpdateBuddies().Forget("a test");
    EXPECT_EQ(_buddies->BuddiesProgression, 200u);
    EXPECT_EQ(_buddies->BuddiesRewardsID, 2);
    Engine::TextResources::Replace({});
}

TEST_F(BuddiesTest, AGiftOfANewerGameAndAFaultySetKeepNothingElseBack) {
    _buddies->AddDebugProgression(300);
    _buddies->BuddiesRewardsID = 0;
    Engine::TextResources::Replace({{"BUDDIES_REWARDS", R"([{"BuddiesRewards":[
        {"PointToUnlock":60,"Reward":{"Type":"OF A NEWER GAME"}},
        {"PointToUnlock":150,"Reward":{"Type":"CURRENCY","Currency":"HARD","BaseAmount":30}},
        {"PointToUnlock":300,"Reward":{"Type":"OF A NEWER GAME"}}]},
        {"BuddiesRewards":[{"PointToUnlock":"many"}]}])"}});
    // Two taps get past the unknown gift at 60 and pay out the 30 at 150. The unknown one at 300
    // stays unclaimed although its points are there. The second set's "many" must not spoil the
    // first set.
    for (int tap = 0; tap < 2; ++tap)
        ClaimNextReward(*_buddies);
    EXPECT_EQ(State().CurrencyData->Hard, 30u);
    EXPECT_EQ(_buddies->BuddiesRewardsClaimed, 2u) << "a newer version still gives the last one";
    Engine::TextResources::Replace({});
    TakeProblems();
}

TEST_F(BuddiesTest, TwoQuickTapsPinAFriendOnce) {
    _others->DuelWins["friend"] = 40;
    _others->IsSlow = true;
    // The second tap comes while the first still waits for the friend's record. It must neither
    // pin him again nor count as the tap that unpins him.
    for (int tap = 0; tap < 2; ++tap)
        BuddiesData::ToggleBuddy("friend").Forget("a test");
    for (int i = 0; i < 3; ++i)
        Frame();
    EXPECT_EQ(_buddies->GetBuddiesCount(), 1);
}

TEST_F(BuddiesTest, NoRewardComesBeforeItsPoints) {
    // The points exactly meet the first threshold, which is enough for that reward but not for the
    // second.
    _buddies->AddDebugProgression(BuddiesData::GetBuddiesRewards()[0].PointToUnlock);
    ClaimNextReward(*_buddies);
    ClaimNextReward(*_buddies);
    EXPECT_EQ(_buddies->BuddiesRewardsClaimed, 1u);
}

TEST_F(BuddiesTest, OnlyFiveRivalsAreRemembered) {
    const auto recent = Engine::MakeShare<RecentOpponentsData>();
    State().RecentOpponentsData = recent;
    for (const std::string id : {"1", "2", "3", "4", "5", "6"})
        recent->Add(id);
    // The sixth entry pushes out the oldest; the newest stands last.
    EXPECT_EQ(recent->RecentOpponentsID, (std::vector<std::string>{"2", "3", "4", "5", "6"}));
    // The player's own ID gets a record as well, so it can't drop out for want of one: it has to
    // be refused as the player's own. "4" and "5" go because they have none.
    _others->DuelWins = {{"3", 0}, {"6", 0}, {State().Player->ID(), 0}};
    recent->Add(State().Player->ID());
    RecentOpponentsData::EnsureValidity().Forget("a test");
    EXPECT_EQ(recent->RecentOpponentsID, (std::vector<std::string>{"3", "6"}));
}

}  // namespace
}  // namespace Orvane
