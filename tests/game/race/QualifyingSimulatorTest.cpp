#include "game/race/qualifying/QualifyingSimulator.h"

#include "DuelTest.h"

namespace Orvane::Race {
namespace {

TEST_F(DuelTest, TheSimulatedGridFollowsTheStats) {
    QualifyingSimulatorConfig config;
    config.MaxMalusTime = 1000;  // luck is nothing beside it
    Party->StartQualifying();
    const QualifyingSimulator simulator(Party, config);
    simulator.ComputeAll();
    Party->EndQualifying();
    const auto& results = Party->QualifyingResults->GetAllResults();
    ASSERT_EQ(results.size(), Bikes.size());
    for (std::size_t i = 0; i < results.size(); ++i)
        EXPECT_EQ(results[i]->Position, static_cast<int>(i) + 1);
    EXPECT_EQ(results[0]->ParticipantType, Parties::ParticipantType::RIVAL);

    // He is seven times as good, but held near the player; as a player he would not be.
    Parties::Participant free = Rival();
    free.Type = Parties::ParticipantType::PLAYER;
    const StatsSystem::StatValues& stats = Rival().Team.PilotA->UnlimitedStats;
    free.Team = Teams::Team(free.Team.TeamConfig, stats, stats);
    const float reference = static_cast<float>(Party->GetTrack()->ReferenceTime) / 1000;
    const float held =
        reference + 1000 - simulator.ComputeQualifyingTime(Rival(), *Rival().Team.PilotA, 0);
    const float own =
        reference + 1000 - simulator.ComputeQualifyingTime(free, *free.Team.PilotA, 0);
    EXPECT_GT(own, 1.2f * held);
}

}  // namespace
}  // namespace Orvane::Race
