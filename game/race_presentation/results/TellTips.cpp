/*
 * Goes through the riders of both teams after a duel and hands the gap in time, the player's
 * lowest stamina and tyres, and his claim to the fastest lap to the tips. The tips are released
 * last, once their figures are set.
 */
#include "game/race_presentation/results/TellTips.h"

#include <algorithm>

#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/model/RaceTires.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/boot/loading_screen/LoadingScreen.h"
#include "game/race/tips/TipContextSystem.h"

namespace Orvane::Race::DuelResults {

using Parties::ParticipantType;

void TellTips(const Parties::SerieParty& party) {
    // The two times start at opposite ends, so the first rider replaces both. Stamina and tyres
    // start full and can only fall.
    float shortest = std::numeric_limits<float>::max();
    float longest = 0;
    float stamina = 1;
    float tire = 1;
    bool hasFastestLap = false;
    const float fastestLap = party.GetCurrentBestLapTime();
    for (const auto& team : {party.Player(), party.Rival()}) {
        if (!team) return;
        for (const auto& pilot : team->Team.Riders()) {
            Vehicle::BikeControllerComponent* const bike = pilot->BikeController();
            // If a team or a bike is missing, nothing is handed over and the tips aren't released.
            if (!bike) return;
            const Vehicle::RacingVehicle& vehicle = bike->RacingVehicle();
            shortest = std::min(shortest, vehicle.TotalTime());
            longest = std::max(longest, vehicle.TotalTime());
            // The rival's riders count for the gap alone.
            if (team->Type != ParticipantType::PLAYER) continue;
            tire = std::min(tire, bike->RaceTires().GetMinTireDurability());
            stamina = std::min(stamina, bike->RacePaceVehicle().StaminaNormalized());
            hasFastestLap |= vehicle.BestLapTime() == fastestLap;
        }
    }
    // Times of 190 and 200 s give 10 / 200 * 100 = 5 percent. Without any time the gap is 0, which
    // avoids a division by zero.
    TipContextSystem::SetGapPercent(longest > 0 ? (longest - shortest) / longest * 100 : 0);
    TipContextSystem::SetStaminaPercent(stamina * 100);
    TipContextSystem::SetTyreRemainingPercent(tire * 100);
    TipContextSystem::SetFastestLap(hasFastestLap);
    *LoadingScreen::CanShowTips = true;
}

}  // namespace Orvane::Race::DuelResults
