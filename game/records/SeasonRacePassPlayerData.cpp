/*
 * Runs the season's pass on top of the shared climbing of levels. Points come in through
 * AddRacePoints, go through the running boosts and reach GrantPoints of the base class. Levels
 * past the end of the pass count as wheel tokens, less those already exchanged, so a new season
 * has to reset the level and the exchanged count together.
 */
#include "game/records/SeasonRacePassPlayerData.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/records/Edit.h"
#include "game/records/Keys.h"
#include "game/records/economy/ReportAction.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/tables/economy/RacePassDatabases.h"

namespace Orvane::GameStateSystem {

SeasonRacePassPlayerData::SeasonRacePassPlayerData()
    : RacePassPlayerData(Keys::GAME_STATE_RACE_PASS) {
    // The field starts at 0 in the base class, but a season starts on level 1.
    Level = 1;
}

std::shared_ptr<const RacePass::RacePassSeasonData> SeasonRacePassPlayerData::GetPassData() const {
    return RacePass::RacePassSeasonDatabase::GetInstance()->GetSeasonRacePass();
}

std::uint32_t SeasonRacePassPlayerData::CountTokensToClaim() const {
    const std::shared_ptr<const RacePass::RacePassSeasonData> pass = GetPassData();
    if (!pass || pass->racePassLevels.empty()) return 0;
    const std::uint32_t earned = GetBonusLevel();
    // The cap keeps the unsigned difference from wrapping: 2 earned and 3 claimed give 0, not a
    // huge number.
    return earned - std::min(earned, WheelSpinTokenClaimed);
}

std::uint32_t SeasonRacePassPlayerData::AddRacePoints(std::uint32_t points) {
    if (OnboardingUtils::IsInTutorial()) return 0;
    const float boosted = Record<SeasonRacePassPlayerData>()._racePointModifiers.GetFinalValue(
        static_cast<float>(points));
    // The fraction is dropped: 12.5 becomes 12, and this number is granted, reported and returned
    // alike.
    const auto amount = static_cast<std::uint32_t>(boosted);
    Edit<SeasonRacePassPlayerData>()->GrantPoints(amount, [amount] {
        Challenges::ReportAction(Challenges::ChallengeAction::Collect,
                                 Challenges::ChallengeObjective::RacePoints, amount);
    });
    return amount;
}

void SeasonRacePassPlayerData::AddRacePointModifier(TempModifier& modifier) {
    _racePointModifiers.Add(Engine::Share(&modifier));
}

void SeasonRacePassPlayerData::RemoveRacePointModifier(const TempModifier& modifier) {
    _racePointModifiers.Remove(modifier);
}

void SeasonRacePassPlayerData::ResetForSeason(std::uint16_t newSeasonID) {
    SeasonID = newSeasonID;
    ResetProgression();
    // Left as it was, the old count would swallow the first bonus levels of the new season.
    WheelSpinTokenClaimed = 0;
}

void SeasonRacePassPlayerData::ResetProgression() {
    RacePassPlayerData::ResetProgression();
    // Comes after the base class has reset, so that 1 is what remains.
    Level = 1;
}

std::string SeasonRacePassPlayerData::ToString() const {
    return fmt::format("[SEASON RACE PASS DATA] (Season: {}, RacePoint: {}, Level: {})", SeasonID,
                       RacePoint, Level);
}

}  // namespace Orvane::GameStateSystem
