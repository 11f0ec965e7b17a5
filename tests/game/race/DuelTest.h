/*
 * Hosts a ride party of six bikes and puts them on the ground, so that tests can work on a race
 * without riding one. The constructor raises the second team's stats and then gives each rider a
 * bike of his own. Bikes and Session->Vehicles are filled in the same pass, team by team with two
 * riders each, so their indices match: 0 and 1 belong to Player(), 2 and 3 to Rival(). Tests
 * address riders by these indices, so the order must stay.
 */
#pragma once

#include "game/bike/RidersTest.h"
#include "game/race/parties/IPartyService.h"
#include "game/tables/circuits/TrackDatabase.h"
#include "game/tables/competition/SerieDatabase.h"
#include "game/test_rides/RideParty.h"

namespace Orvane::Race {

/// Three teams of a duel with their bikes, which stand on plain ground.
class DuelTest : public Vehicle::RidersTest {
protected:
    /// What the rival's riders have of everything: far more than the others.
    static constexpr std::uint32_t Skilled = 75;

    DuelTest() {
        Party = Engine::MakeShare<RideParty>(
            RideParty::Setup{.Serie = SerieDatabase::GetInstance()->GetDataByID(1),
                             .Track = TrackDatabase::GetInstance()->GetDataByID(1),
                             .Bikes = 6});
        Session->Track = Party->GetTrack();
        Service::ServiceLocator::Current().Need<Parties::IPartyService>()->Host(Party);
        Parties::Participant& rival = *Party->Participants()[1];
        StatsSystem::StatValues stats;
        for (const StatsSystem::StatsType type : Engine::EnumValues<StatsSystem::StatsType>())
            if (type >= StatsSystem::StatsType::QUALIFICATION) stats.Set(type, Skilled);
        // Builds the team anew from its own configuration, with the same raised stats for both
        // riders. This has to come before the loop below, which gives the bikes to the riders that
        // the teams have by then.
        rival.Team = Teams::Team(rival.Team.TeamConfig, stats, stats);
        Party->SetParticipants(std::vector(Party->Participants()));
        for (const auto& team : Party->Participants())
            for (const auto& pilot : team->Team.Riders()) {
                // The bike is listed after it is placed, so x is 0 for the first, 5 for the second
                // and 25 for the sixth.
                pilot->SetBikeController(
                    &AddBike({5.0f * static_cast<float>(Bikes.size()), 0, 10}));
                pilot->BikeController()->RacingVehicle().Pilot = pilot;
                pilot->BikeController()->RacingVehicle().ParticipantType = team->Type;
                Bikes.emplace_back(pilot->BikeController());
                Session->Vehicles->emplace_back(&pilot->BikeController()->RacingVehicle());
            }
    }

    const Parties::Participant& Player() const { return *Party->Participants()[0]; }
    const Parties::Participant& Rival() const { return *Party->Participants()[1]; }

    Engine::Share<RideParty> Party;
    std::vector<Engine::Ref<Vehicle::BikeControllerComponent>> Bikes;
};

}  // namespace Orvane::Race
