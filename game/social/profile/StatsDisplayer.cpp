/*
 * Writes the player's career figures into the labels of the profile. OnStarted subscribes to
 * StatsData and draws once; after that each change of StatsData runs the same full redraw.
 * UpdateStatsDisplay keeps no figures of its own: it reads the statistics, series, league and
 * inventory from the current GameState each time.
 */
#include "game/social/profile/StatsDisplayer.h"

#include "engine/scene/Register.h"
#include "engine/ui/LocalizedText.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"
#include "game/records/Inventory.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/tables/competition/LeagueData.h"

namespace Orvane::PlayerProfile {

REGISTER_COMPONENT(StatsDisplayer);

using GameStateSystem::GameState;

void StatsDisplayer::OnStarted() {
    // Without a game state there is nothing to read, and the labels keep the text they have.
    if (!Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>()) return;
    Record<StatsData>().OnBecomeDirty.Add(*this, &StatsDisplayer::UpdateStatsDisplay);
    // The first figures are written here, without waiting for a change.
    UpdateStatsDisplay();
}

void StatsDisplayer::UpdateStatsDisplay() {
    const GameState& state = GameState::Current();
    const GameStateSystem::StatsData& stats = *state.Stats;
    const GameStateSystem::InventoryData& inventory = *state.Inventory->Data;
    // Handed to both card totals below, so that they treat drinks alike.
    constexpr DataType Uncounted[] = {DataType::DRINK};
    // The value is auto because the figures may differ in number type.
    const auto write = [](const Engine::Ref<Engine::Label>& label, auto value) {
        label->Text = std::to_string(value);
    };
    write(_topSeriesValueText, state.SeriesPlayerData->GetMostAdvancedSerieID());
    // The league's name is a key of the string table, not a finished text, so a LocalizedText on
    // the label's object receives it. One is added if the object has none.
    _topLeagueValueText->GetObject().GetOrAdd<Engine::LocalizedText>().SetKey(
        state.LeagueGameStateData->GetLeagueData()->NameKey);
    write(_sprintDuelPlayedText, stats.SprintsDuelPlayed);
    write(_sprintDuelWonText, stats.SprintsDuelWins);
    write(_grandPrixRacedText, stats.GrandPrixRaced);
    write(_grandPrixPodiumsText, stats.GrandPrixPodium);
    write(_grandPrixWinsText, stats.GrandPrixWins);
    write(_topWinStreakText, stats.TopWinStreak);
    write(_uniqueCardsOwnedText, inventory.GetTotalUniqueItems(Uncounted));
    write(_cardsCollectedText, inventory.GetTotalItems(Uncounted));
    write(_cardUpgradesText, stats.CardUpgrades);
    write(_challengesCompletedText, stats.ChallengesCompleted);
    write(_wheelSpinnedText, stats.WheelSpinned);
    write(_boosterOpenedText, stats.BoosterOpened);
}

}  // namespace Orvane::PlayerProfile
