/*
 * Builds the qualifying, sprint and main race sessions of a Grand Prix weekend, saves their
 * results into the player's records and checks what is stored and how later sessions use it. The
 * fixture supplies the first weekend of the table and three teams. The last test swaps the track
 * table's text and has it read again, to see how values unknown to this game are handled.
 */
#include <regex>

#include "engine/assets/TextResources.h"
#include "game/cards/PlayerTest.h"
#include "game/race/parties/GrandPrixQualificationParty.h"
#include "game/race/parties/GrandPrixRaceParty.h"
#include "game/race/parties/GrandPrixSprintParty.h"
#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/PlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/teams/TeamFactory.h"
#include "game/tables/competition/GrandPrixDatabase.h"

namespace Orvane::Parties {
namespace {

class GrandPrixPartyTest : public PlayerTest {
protected:
    // Team 1 is the player's and stands at index 0; teams 2 and 3 are opponents. All three share
    // the player's own data, as only their teams and types matter here.
    GrandPrixPartyTest() {
        for (const std::uint16_t team : {1, 2, 3})
            _teams.push_back(std::make_shared<Participant>(Participant{
                .ID = std::to_string(team),
                .Data = State().Player,
                .Team = Teams::Team(Teams::TeamFactory::CreateSpecificTeamConfig(team)),
                .Type = team == 1 ? ParticipantType::PLAYER : ParticipantType::OPPONENT}));
    }

    // Initialised after the PlayerTest constructor has run, so the game's content is already in
    // place when the table is read.
    const std::shared_ptr<GrandPrixData> _weekend = GrandPrixDatabase::GetInstance()->Items()[0];
    std::vector<std::shared_ptr<Participant>> _teams;
};

TEST_F(GrandPrixPartyTest, EverySessionIsSavedWithItsTeamsAndCountsAsAnAttempt) {
    // Kept under its own type because the lap count is asked for after the loop.
    const auto race = Engine::MakeShare<GrandPrixRaceParty>(_weekend);
    for (const Engine::Share<GrandPrixParty>& party :
         {Engine::Share<GrandPrixParty>(Engine::MakeShare<GrandPrixQualificationParty>(_weekend)),
          Engine::Share<GrandPrixParty>(Engine::MakeShare<GrandPrixSprintParty>(_weekend)),
          Engine::Share<GrandPrixParty>(race)}) {
        SCOPED_TRACE(Engine::EnumName(party->Session));
        party->SetParticipants(_teams);
        party->SaveResults().Result();
        const GrandPrixPlayerData* const saved =
            State().GrandPrixPlayerDatas->GetGrandPrixPlayerDataByID(_weekend->ID);
        ASSERT_TRUE(saved);
        // Attempts are counted for each session on its own, so each is at 1 even after the others
        // were saved.
        EXPECT_EQ(saved->GetAttempts(party->Session), 1u);
    }
    // The sprint was saved before the main race, so this also shows that the later save left it
    // alone.
    const auto& result = *State()
                              .GrandPrixPlayerDatas->GetGrandPrixPlayerDataByID(_weekend->ID)
                              ->SprintPlayerResultData;
    // The player's team was made from team 1 but is saved as 0, while opponents keep their own
    // numbers.
    EXPECT_EQ(result.PlayerTeamResult.PilotAResult.OfficialTeamID, 0);
    ASSERT_EQ(result.OpponentsTeamsResults.size(), 2u);
    EXPECT_EQ(result.OpponentsTeamsResults[1].PilotBResult.OfficialTeamID, 3);
    EXPECT_EQ(race->GetLapCount(), 8);
    // Three sessions were saved, yet they add only one to the number of Grand Prix raced.
    EXPECT_EQ(State().Stats->GrandPrixRaced, 1u);
}

TEST_F(GrandPrixPartyTest, ATeamThatStaysAwayCostsNobodyHisPlaceOnTheGrid) {
    // Gives a team's two riders consecutive places, starting with the given one.
    const auto placed = [](std::uint16_t team, std::uint32_t place) {
        return GrandPrixTeamResult{{.OfficialTeamID = team, .Slot = 0, .Position = place},
                                   {.OfficialTeamID = team, .Slot = 1, .Position = place + 1}};
    };
    // Team 1 does, and the player has its bike.
    Writable<GameStateSystem::GrandPrixPlayerDatas>().AddGrandPrixPlayerResultData(
        _weekend->ID, GrandPrixSession::QUALIFYING,
        {.PlayerTeamResult = placed(0, 1),
         .OpponentsTeamsResults = {placed(1, 3), placed(2, 5), placed(3, 7)}});
    // The saved grid has the player first, as team 0, and an opponent team 1 in third place. The
    // player's team is built from team 1 too, so matching by that number would wrongly put his
    // rider third.
    const auto sprint = Engine::MakeShare<GrandPrixSprintParty>(_weekend);
    sprint->SetParticipants(_teams);
    EXPECT_EQ(sprint->GetStartingOrder().front(), _teams[0]->Team.PilotA.Get());
}

TEST_F(GrandPrixPartyTest, AWeekendThatNeedsANewerGameIsRiddenWithWhatThisOneHas) {
    const std::string circuits = *Engine::TextResources::Read("TRACKS");
    const auto weekendWith = [&](const std::string& known, const std::string& newer) {
        // Starts from the untouched text each time, so the second change doesn't include the
        // first.
        const std::string tracks = std::regex_replace(circuits, std::regex(known), newer);
        Engine::TextResources::Replace({{"TRACKS", tracks}});
        // The tables have to be told about the new text before the weekend is fetched again;
        // _weekend would still be the old entry.
        DataLoadingHelper::RemoteData()->OnConfigsUpdated.Raise();
        return Engine::MakeShare<GrandPrixRaceParty>(GrandPrixDatabase::GetInstance()->Items()[0]);
    };
    // An unknown weather turns into cloudy, and an unknown track below is replaced by one this
    // game has.
    EXPECT_EQ(weekendWith("SUNNY", "MILD")->WeatherType, WeatherType::CLOUDY);
    EXPECT_EQ(weekendWith("Ride_Harrowfell", "Ride_Newfell")->GrandPrix->NameKey, "Track.2");
    // Takes the replaced text away, so it doesn't stay behind for later tests.
    Engine::TextResources::Replace({});
    TakeProblems();
}

}  // namespace
}  // namespace Orvane::Parties
