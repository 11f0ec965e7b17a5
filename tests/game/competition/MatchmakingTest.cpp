/*
 * Checks the search for opponents from the numbers it aims at to the field that comes out, and
 * what a duel costs that is called off. Most tests put other players into a shared local cloud,
 * each from a backend of his own, then run a search for a player on bike 1 and look at the riders,
 * bikes and IDs it returns. Saved records may be unusable, so the field has to be complete
 * whatever the cloud holds. What the player has met before is kept in RecentOpponentsData and
 * steers the next search.
 */
#include <gmock/gmock.h>

#include <set>

#include "engine/base/DataFolder.h"
#include "engine/base/TaskLoop.h"
#include "engine/cloud/local/LocalBackend.h"
#include "game/cards/PlayerTest.h"
#include "game/competition/matchmaking/AsyncMatchmaker.h"
#include "game/competition/matchmaking/FoundOpponent.h"
#include "game/competition/matchmaking/LineUpCheck.h"
#include "game/core/constants/K.h"
#include "game/core/utils/DataUtils.h"
#include "game/race/parties/SerieParty.h"
#include "game/records/CurrencyData.h"
#include "game/records/Edit.h"
#include "game/records/PlayerData.h"
#include "game/records/RecentOpponentsData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/teams/TeamFactory.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane::Matchmaking {
namespace {

using Parties::Participant;
using Parties::ParticipantType;

// The streak shifts both the team score and the trophy window. Without one, 150 trophies give a
// score of 375 and a window from 150 - 50 to 150 + 40.
TEST(MatchSearchTest, FollowsTrophiesAndStreak) {
    SerieData serie;
    serie.ID = 3;
    serie.TrophyToUnlock = 100;
    serie.MaxTrophy = 200;
    serie.RecommendedTeamScoreRange = {.Min = 300, .Max = 600};
    MatchmakingBalancing balancing;
    // At 0.05 a win, three wins would add 0.15, but the limit holds it at 0.1: 375 * 1.1 = 412.5.
    // Three losses give 375 * 0.9 = 337.5, and twenty give the same.
    balancing.winStreakTeamScoreAddition = 0.05f;
    balancing.winStreakTeamScoreLimit = 0.1f;
    // Three wins move the centre of the window from 150 to 180, so it runs from 130 to 220. The
    // limit of 30 doesn't hold for losses: twenty of them move it by 200 to -50, which gives -100
    // to -10. The window may thus go below zero.
    balancing.winStreakTrophyAddition = 10;
    balancing.winStreakTrophyLimit = 30;
    balancing.closeRangeMinTrophies = 50;
    // Read by the ID of the series counted from 1, so series 3 takes the 40.
    balancing.closeRangeMaxTrophiesBySerie = {1, 2, 40};

    struct Case {
        int Trophies, Streak;
        float Score;
        int Min, Max;
    };
    constexpr Case cases[] = {{150, 0, 375, 100, 190},       {150, 3, 412.5f, 130, 220},
                              {150, -3, 337.5f, 70, 160},    {900, 0, 600, 850, 940},
                              {150, -20, 337.5f, -100, -10}, {0, 1, 315, -40, 50}};
    for (const Case& c : cases) {
        SCOPED_TRACE(fmt::format("{} trophies, streak {}", c.Trophies, c.Streak));
        const MatchSearch search(serie, c.Trophies, c.Streak, balancing);
        EXPECT_FLOAT_EQ(search.TeamScore, c.Score);
        EXPECT_EQ(search.Close.Min, c.Min);
        EXPECT_EQ(search.Close.Max, c.Max);
    }
    EXPECT_EQ(TrophiesToAimAt(serie, 3, 5000), 5000);
    EXPECT_EQ(TrophiesToAimAt(serie, 4, 5000), 300);
}

class MatchmakingTest : public PlayerTest {
protected:
    using Values = Engine::Cloud::IPlayerData::Values;

    // Signs the player in before a test adds others, and gives him an empty list of recent
    // opponents, so no search starts with a history.
    MatchmakingTest() {
        BalancingData::LoadRemoteData();
        State().RecentOpponentsData = Engine::MakeShare<RecentOpponentsData>();
        Wait(Engine::Cloud::Backend::Current().Accounts->SignInAnonymously());
    }

    template <class T>
    static T Wait(Engine::Task<T> task) {
        return Engine::TaskLoop::Main().RunUntilDone(std::move(task));
    }

    /// Somebody else who plays at the same cloud.
    static void AddPlayer(const std::string& name, Values values) {
        const auto home = Engine::DataFolder::Path();
        // The folder is switched only while the backend is built, which makes this another device
        // with an account of its own. The store lies under home, so the player's search finds what
        // is saved here. Without the switch back, later paths would start from this player's
        // folder.
        Engine::DataFolder::Set(home / name);
        const auto device = Engine::Cloud::LocalBackend({.Store = home / "Cloud/Store.db"}).Parts();
        Engine::DataFolder::Set(home);
        Wait(device.Accounts->SignInAnonymously());
        // The ID is known only after signing in, so it is added here and not by the callers. The
        // values are JSON texts, hence ToJson.
        values["GAME_STATE_ID"] = Engine::ToJson(device.Accounts->PlayerId());
        // Saved with public access, as it is another player who has to read it.
        Wait(device.PlayerData->Save(std::move(values), Engine::Cloud::Access::Public));
    }

    // A save with a single team, in the JSON form of GAME_STATE_TEAM. The number passed is also
    // the ID of the team's bike, which the tests compare with the player's bike 1.
    static std::string LineUp(std::uint16_t bike) {
        Teams::AllTeamsData teams;
        teams.teamConfigs = {Teams::TeamFactory::CreateSpecificTeamConfig(bike)};
        return Engine::ToJson(teams);
    }

    // Searches for a player on bike 1 and adds him behind the opponents. The tests therefore find
    // the rival at the front, and the player at the back has an empty ID, since none is set here.
    AsyncMatchmaker::Participants Find(bool needsRival = true,
                                       Engine::CancellationToken token = {}) {
        const auto player = std::make_shared<Participant>(
            Participant{.Data = State().Player,
                        .Team = Teams::Team(Teams::TeamFactory::CreateSpecificTeamConfig(1)),
                        .Type = ParticipantType::PLAYER});
        auto all = Wait(Engine::MakeShare<AsyncMatchmaker>(std::move(token))
                            ->GetParticipantsAsync(K::MAX_OPPONENTS, player, needsRival, false));
        all.push_back(player);
        return all;
    }

    // A field is full with K::MAX_OPPONENTS and the player, exactly one rival among them, no rider
    // in two teams and levels within the range of the cards.
    static void ExpectFullField(const AsyncMatchmaker::Participants& all) {
        EXPECT_EQ(all.size(), K::MAX_OPPONENTS + 1);
        std::set<std::string> riders;
        int rivals = 0;
        for (const auto& participant : all) {
            rivals += participant->Type == ParticipantType::RIVAL;
            for (const auto& pilot : participant->Team.Riders()) {
                // insert reports false in second if the name is already there, so a rider who
                // starts twice fails here and is named.
                EXPECT_TRUE(riders.insert(pilot->Data->ShortName).second) << pilot->Data->ShortName;
                EXPECT_GE(pilot->Level, 1);
                EXPECT_LE(pilot->Level, K::MAX_STATS_LEVEL);
            }
        }
        EXPECT_EQ(rivals, 1);
    }
};

TEST_F(MatchmakingTest, AnEmptyCloudGivesAFullField) {
    const auto all = Find();
    ExpectFullField(all);
    // With nobody to be found, the rival at the front is made up and carries MadeUpID.
    EXPECT_EQ(all.front()->ID, MadeUpID);
    TakeProblems();
}

TEST_F(MatchmakingTest, ASearchThatNobodyWaitsForEndsWithoutAWord) {
    Engine::CancellationSource scene;
    // Cancelled before the search begins. Cancelled has to come through to the caller, and the
    // matchmaker must not report it as a problem of its own.
    scene.Cancel();
    EXPECT_THROW(Find(true, scene.Token()), Engine::Cancelled);
    EXPECT_THAT(TakeProblems(), Not(Contains(testing::HasSubstr("[MATCHMAKER]"))));
}

TEST_F(MatchmakingTest, OtherPlayersComeFirstWhateverTheyHaveSaved) {
    // In turn: no team saved, JSON that is a number, JSON that is a string, a list without teams,
    // and a team with impossible IDs and a selected index of -7.
    const std::string spoilt[] = {"", "7", "\"{\"", R"({"teamConfigs":[]})",
                                  R"({"teamConfigs":[{"pilotA_IDLevel":-1,"pilotB_IDLevel":-1,)"
                                  R"("bike_ID":60000,"bikePart_IDLevels":[1,1,1]}],)"
                                  R"("selectedTeamIndex":-7})"};
    int number = 0;
    for (const std::string& teams : spoilt) {
        Values values = {{"GAME_STATE_TROPHIES", "0"},
                         {"GAME_STATE_PLAYER", R"({"Name":"<b>A\nname of far too many letters"})"}};
        // The empty text stands for a player without the key, which is not the same as a key with
        // an empty value.
        if (!teams.empty()) values["GAME_STATE_TEAM"] = teams;
        AddPlayer(fmt::format("Spoilt{}", ++number), std::move(values));
    }
    AddPlayer("Twin", {{"GAME_STATE_TROPHIES", "0"}, {"GAME_STATE_TEAM", LineUp(1)}});
    AddPlayer("Good", {{"GAME_STATE_TROPHIES", "0"}, {"GAME_STATE_TEAM", LineUp(2)}});

    const auto all = Find();
    ExpectFullField(all);
    std::set<std::string> found;
    for (const auto& participant : all)
        if (participant->ID != MadeUpID && !participant->ID.empty()) found.insert(participant->ID);
    // Five with spoilt teams, Twin and Good. Made-up opponents and the player, whose ID is empty,
    // were left out of the count.
    EXPECT_EQ(found.size(), 7u);
    // Nobody who needs the player's own riders or bike, as long as there is somebody else.
    EXPECT_NE(all.front()->Team.Bike().Data->ID, 1);
    TakeProblems();
}

TEST_F(MatchmakingTest, TheRivalRidesAnotherBikeAndChangesFromDuelToDuel) {
    // On the player's own bike, and with its riders.
    for (const std::string name : {"One", "Other"})
        AddPlayer(name, {{"GAME_STATE_TROPHIES", "0"}, {"GAME_STATE_TEAM", LineUp(1)}});
    // Empty at first, so the first pass only checks that the rival has an ID.
    std::string last;
    for (int duel = 0; duel < 10; ++duel) {
        const auto all = Find();
        const Participant& rival = *all.front();
        ASSERT_EQ(rival.Type, ParticipantType::RIVAL);
        EXPECT_NE(rival.Team.Bike().Data->ID, 1);
        EXPECT_NE(rival.ID, last);
        last = rival.ID;
        // What is recorded here lets the next search pass over this rival. He must differ from the
        // one before him, though he may come back later.
        Edit<RecentOpponentsData>()->Add(rival.ID);
    }
    TakeProblems();
}

// Two players are saved, on bikes 2 and 3. After five meetings with the riders of team 2, the
// search has to bring the other one, with the bike and riders he saved.
TEST_F(MatchmakingTest, TheRivalRidesWithHisOwnTeamOfWhichThePlayerHasntSeenTooMuch) {
    for (const std::uint16_t bike : {2, 3})
        AddPlayer(std::to_string(bike),
                  {{"GAME_STATE_TROPHIES", "0"}, {"GAME_STATE_TEAM", LineUp(bike)}});
    const Teams::Team met(Teams::TeamFactory::CreateSpecificTeamConfig(2));
    for (int duel = 0; duel < 5; ++duel)
        Edit<RecentOpponentsData>()->AddRiders(met);
    // These searches aren't recorded, so the history stays as it is and all five must give the
    // same team.
    for (int search = 0; search < 5; ++search) {
        const Teams::Team team = Find().front()->Team;
        const Teams::Team saved(Teams::TeamFactory::CreateSpecificTeamConfig(3));
        EXPECT_EQ(team.Bike().Data, saved.Bike().Data);
        EXPECT_EQ(team.PilotA->Data, saved.PilotA->Data);
        EXPECT_EQ(team.PilotB->Data, saved.PilotB->Data);
    }
    TakeProblems();
}

TEST_F(MatchmakingTest, NobodyRacesWithCardsThatCantBe) {
    using namespace Utils::DataUtils;
    Teams::TeamConfig lineUp = Teams::TeamFactory::CreateSpecificTeamConfig(1);
    // An ID holds the item and its level together. Only the level is changed here: 0 has to come
    // back as 1, and 15 as K::MAX_STATS_LEVEL.
    lineUp.pilotA_IDLevel = GetIDWithLevel(GetItemID(lineUp.pilotA_IDLevel), 0);
    lineUp.pilotB_IDLevel = GetIDWithLevel(GetItemID(lineUp.pilotB_IDLevel), 15);
    const Teams::TeamConfig held = CheckedLineUp(lineUp);
    EXPECT_EQ(GetLevelFromID(held.pilotA_IDLevel), 1);
    EXPECT_EQ(GetLevelFromID(held.pilotB_IDLevel), K::MAX_STATS_LEVEL);

    // Now the same rider sits in both places and one part is there twice, so another part is
    // missing. The check has to find a second rider and complete the parts.
    lineUp.pilotB_IDLevel = lineUp.pilotA_IDLevel;
    lineUp.bikePart_IDLevels.back() = lineUp.bikePart_IDLevels.front();
    const Teams::TeamConfig whole = CheckedLineUp(lineUp);
    EXPECT_NE(GetItemID(whole.pilotA_IDLevel), GetItemID(whole.pilotB_IDLevel));
    EXPECT_TRUE(whole.HasAllParts());
}

TEST_F(MatchmakingTest, ADuelThatCantBeRiddenCostsNothing) {
    // The second series takes turns between two circuits.
    GameStateSystem::SeriesPlayerData& series = Writable<SeriesPlayerData>();
    // A reference into the record, so the expectations below read what the duel has just written.
    SeriePlayerData& second = *series.GetSeriePlayerDataBySerieID(2);
    series.GetSeriePlayerDataBySerieID(1)->Trophy = 100;
    second.Trophy = 50;
    Writable<CurrencyData>().Soft = 1000;
    Parties::SerieParty duel(SerieDatabase::GetInstance()->GetDataByID(2));
    duel.EntryFee = 100;
    // The start already takes the fee, 1000 - 100 = 900, and counts the duel as lost, 50 down to
    // 44. It also moves on to the other circuit.
    duel.Begin();
    EXPECT_EQ(State().CurrencyData->Soft, 900u);
    EXPECT_EQ(second.Trophy, 44);
    EXPECT_EQ(second.CurrentTrackIndex, 1);
    // The second pass calls off a duel that has been called off already. It must change nothing;
    // paying back again would make it 1100.
    for (int i = 0; i < 2; ++i) {
        duel.CallOff();
        EXPECT_EQ(second.Trophy, 50);
        EXPECT_EQ(second.CurrentTrackIndex, 0);
        EXPECT_EQ(State().CurrencyData->Soft, 1000u);
    }
}

}  // namespace
}  // namespace Orvane::Matchmaking
