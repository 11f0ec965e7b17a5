/*
 * Checks how opponents found for a Grand Prix are dressed up as the official teams, and the
 * starting grid that follows from the qualifying. An opponent gives his strength and an official
 * team gives the bike and the riders' identity, so scores are compared with the source and IDs
 * with the team. No rider may start twice, so those the player has taken are exchanged in the
 * finished field. Some tests change the text tables and raise the update event so that the game
 * data follow.
 */
#include <regex>

#include "engine/assets/TextResources.h"
#include "game/cards/PlayerTest.h"
#include "game/competition/GrandPrixTeamUtils.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/records/competition/GrandPrixPlayerData.h"
#include "game/records/teams/TeamFactory.h"

namespace Orvane {
namespace {

using Parties::Participant;
using Parties::ParticipantType;

class OfficialTeamsTest : public PlayerTest {
protected:
    /// As strong as a team of that series.
    static Participant Matched(std::uint16_t teamID) {
        return {.ID = fmt::format("player {}", teamID),
                .Team = Teams::Team(Teams::TeamFactory::CreateSpecificTeamConfig(teamID))};
    }
};

// Opponents are sorted by strength before the teams are handed out. Of 3, 12 and 1 the strongest
// is 12 and takes team 4, then 3 takes team 9 and 1 takes team 2. Each keeps the score and rider
// stats of his source.
TEST_F(OfficialTeamsTest, OpponentsKeepTheirStrengthAndRideAsOtherTeams) {
    const std::vector<Participant> matched = {Matched(3), Matched(12), Matched(1)};
    const auto ranked = GrandPrixTeamUtils::CreateRankedOfficialOpponents(
        matched, std::vector<std::uint16_t>{4, 9, 2});
    ASSERT_EQ(ranked.size(), 3u);
    constexpr std::size_t Sources[] = {1, 0, 2};  // the strongest first
    for (std::size_t i = 0; i < ranked.size(); ++i) {
        const Teams::Team& source = matched[Sources[i]].Team;
        EXPECT_EQ(ranked[i].Team.Bike().Data->ID, std::vector({4, 9, 2})[i]);
        EXPECT_EQ(ranked[i].Team.PilotA->GetRiderStats(), source.PilotA->GetRiderStats());
        EXPECT_EQ(ranked[i].Team.GetScore(), source.GetScore());
    }

    // Twelve opponents are more than the eleven teams left once the player's team 5 is taken out,
    // and one problem is reported.
    const std::vector<Participant> many(12, Matched(1));
    const auto random = GrandPrixTeamUtils::CreateRandomOfficialOpponents(many, 5);
    std::set<std::string> ids;
    for (const Participant& opponent : random)
        ids.insert(opponent.ID);
    EXPECT_EQ(ids.size(), 11u);  // of twelve teams, without the player's
    EXPECT_FALSE(ids.contains("5"));
    EXPECT_EQ(TakeProblems().size(), 1u);
}

TEST_F(OfficialTeamsTest, ATeamStaysAwayWithoutBothRidersOrItsBike) {
    const auto without = [](std::string_view table, const char* known, const char* newer) {
        return std::pair(std::string(table), std::regex_replace(*Engine::TextResources::Read(table),
                                                                std::regex(known), newer));
    };
    // Quotes and comma belong to the patterns, so only the number 8 and the ID 9 match, and not
    // longer numbers that contain them.
    Engine::TextResources::Replace({without("PILOTS", R"("Number": "8")", R"("Number": "7")"),
                                    without("BIKES", R"("ID": 9,)", R"("ID": 99,)")});
    // Replacing the texts isn't enough; the event makes the loaded tables follow them.
    DataLoadingHelper::RemoteData()->OnConfigsUpdated.Raise();
    std::vector<Participant> opponents = GrandPrixTeamUtils::CreateRandomOfficialOpponents(
        std::vector<Participant>(10, Matched(1)), 4);
    std::set<std::string> ids;
    for (const Participant& opponent : opponents)
        ids.insert(opponent.ID);
    // Missing are 4, passed as the player's own team, and 9, whose bike now has the ID 99. The IDs
    // are texts, so "10" sorts before "2".
    EXPECT_EQ(ids, (std::set<std::string>{"1", "10", "11", "12", "2", "3", "5", "6", "7", "8"}));
    // A team that can't take part leaves a gap, so the result may be shorter than the list of
    // opponents.
    EXPECT_EQ(GrandPrixTeamUtils::CreateRankedOfficialOpponents({Matched(3), Matched(12)},
                                                                std::vector<std::uint16_t>{4, 9, 2})
                  .size(),
              1u);

    // Its riders help out where the player took one.
    Teams::TeamConfig lineUp = Matched(4).Team.TeamConfig;
    lineUp.pilotA_IDLevel = Matched(1).Team.TeamConfig.pilotA_IDLevel;
    lineUp.pilotB_IDLevel = Matched(2).Team.TeamConfig.pilotA_IDLevel;
    const Teams::Team player(lineUp);
    // Changes the opponents in place. Teams 1 and 2 each lose a rider to the player and need
    // another who isn't riding yet.
    GrandPrixTeamUtils::ReplaceRidersOf(player, opponents);
    std::set<std::string> names = {player.PilotA->Data->ShortName, player.PilotB->Data->ShortName};
    for (const Participant& opponent : opponents)
        for (const auto& rider : opponent.Team.Riders())
            names.insert(rider->Data->ShortName);
    // The player's two riders and two for each of the ten opponents, all different.
    EXPECT_EQ(names.size(), 22u);
    // Puts the original tables back, as the texts are shared beyond this test.
    Engine::TextResources::Replace({});
}

TEST_F(OfficialTeamsTest, NobodyRidesForThePlayerAndForAnotherTeam) {
    // On the bike of team 1 with a rider of team 4 and one of team 9.
    Teams::TeamConfig lineUp = Matched(1).Team.TeamConfig;
    lineUp.pilotA_IDLevel = Matched(4).Team.TeamConfig.pilotA_IDLevel;
    lineUp.pilotB_IDLevel = Matched(9).Team.TeamConfig.pilotB_IDLevel;
    const Teams::Team player(lineUp);
    std::vector<Participant> opponents;
    for (const std::uint16_t team : {4, 7, 9})
        opponents.push_back(GrandPrixTeamUtils::CreateOfficialParticipant(team, Matched(2)));
    GrandPrixTeamUtils::ReplaceRidersOf(player, opponents);

    std::set<std::string> names = {player.PilotA->Data->ShortName, player.PilotB->Data->ShortName};
    int ofPlayersTeam = 0;
    for (const Participant& opponent : opponents) {
        // The exchange of a rider must not change how strong the team is.
        EXPECT_EQ(opponent.Team.GetScore(), Matched(2).Team.GetScore());
        for (const auto& rider : opponent.Team.Riders()) {
            names.insert(rider->Data->ShortName);
            ofPlayersTeam += rider->Data->TeamID == 1;
        }
    }
    // Two riders for the player and two for each of the three teams, all different.
    EXPECT_EQ(names.size(), 8u);
    // The player uses the bike of team 1 but neither of its riders. Those two are free and fill
    // the places he emptied in teams 4 and 9, while team 7 stays as it was.
    EXPECT_EQ(ofPlayersTeam, 2);
    for (const auto& rider : opponents[1].Team.Riders())
        EXPECT_EQ(rider->Data->TeamID, 7);
    EXPECT_EQ(opponents[0].Team.Bike().Data->ID, 4);
}

TEST_F(OfficialTeamsTest, TheQualifyingIsTheGridOfTheSameTeamsOnly) {
    std::vector<Participant> field = {Matched(1)};
    field[0].Type = ParticipantType::PLAYER;
    for (const std::uint16_t team : {4, 9})
        field.push_back(GrandPrixTeamUtils::CreateOfficialParticipant(team, Matched(1)));

    // Slot 0 is PilotA and slot 1 is PilotB; a and b are their positions, counted from 1.
    const auto result = [](std::uint16_t team, std::uint32_t a, std::uint32_t b) {
        return GrandPrixTeamResult{{.OfficialTeamID = team, .Slot = 0, .Position = a},
                                   {.OfficialTeamID = team, .Slot = 1, .Position = b}};
    };
    GrandPrixPlayerData weekend;
    EXPECT_FALSE(weekend.HasStartingGrid());
    // The player's result has team ID 0, so in the field he is known by his type PLAYER.
    weekend.QualifyingPlayerResultData = {
        .PlayerTeamResult = result(0, 4, 1),
        .OpponentsTeamsResults = {result(4, 3, 5), result(9, 6, 2)}};
    EXPECT_TRUE(weekend.HasStartingGrid());
    // The better of a team's two positions decides: team 9 has a 2 and team 4 a 3. The sums
    // wouldn't, as both are 8.
    EXPECT_EQ(weekend.GetOfficialTeamIDsByQualifyingRank(), (std::vector<std::uint16_t>{9, 4}));

    const auto grid = weekend.GetStartingGrid(field);
    ASSERT_TRUE(grid);
    // In order of position: the player's B is 1, B of team 9 is 2, A of team 4 is 3, the player's
    // A is 4, B of team 4 is 5 and A of team 9 is 6.
    EXPECT_EQ(*grid,
              (std::vector{field[0].Team.PilotB, field[2].Team.PilotB, field[1].Team.PilotA,
                           field[0].Team.PilotA, field[1].Team.PilotB, field[2].Team.PilotA}));
    // Without team 9 the field no longer matches the qualifying, so there is no grid at all rather
    // than one with gaps.
    field.pop_back();
    EXPECT_FALSE(weekend.GetStartingGrid(field));
}

}  // namespace
}  // namespace Orvane
