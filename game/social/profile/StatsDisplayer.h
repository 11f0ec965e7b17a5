/*
 * Declares the component that shows the player's career, with a label for each figure. The labels
 * are references that have to be set before OnStarted, which writes to them at once when a game
 * state exists. UpdateStatsDisplay can also be called from outside, as it rereads everything and
 * keeps no state between calls.
 */
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Label.h"

namespace Orvane::PlayerProfile {

/// The player's career in fourteen figures.
class StatsDisplayer final : public Engine::Component {
public:
    void OnStarted() override;
    /// All that they tell, read anew.
    void UpdateStatsDisplay();

private:
    // Shows the number of the series, not its name.
    Engine::Ref<Engine::Label> _topSeriesValueText;
    Engine::Ref<Engine::Label> _topLeagueValueText;  // with a LocalizedText
    Engine::Ref<Engine::Label> _sprintDuelPlayedText;
    Engine::Ref<Engine::Label> _sprintDuelWonText;
    Engine::Ref<Engine::Label> _grandPrixRacedText;
    Engine::Ref<Engine::Label> _grandPrixPodiumsText;
    Engine::Ref<Engine::Label> _grandPrixWinsText;
    Engine::Ref<Engine::Label> _topWinStreakText;
    Engine::Ref<Engine::Label> _uniqueCardsOwnedText;
    Engine::Ref<Engine::Label> _cardsCollectedText;
    Engine::Ref<Engine::Label> _cardUpgradesText;
    Engine::Ref<Engine::Label> _challengesCompletedText;
    Engine::Ref<Engine::Label> _wheelSpinnedText;
    Engine::Ref<Engine::Label> _boosterOpenedText;

    // Reflection knows just what is listed here. A new label needs its place in this list besides
    // its declaration, and a renamed one has to be renamed in both.
    BOOST_DESCRIBE_CLASS(StatsDisplayer, (Component), (UpdateStatsDisplay), (),
                         (_topSeriesValueText, _topLeagueValueText, _sprintDuelPlayedText,
                          _sprintDuelWonText, _grandPrixRacedText, _grandPrixPodiumsText,
                          _grandPrixWinsText, _topWinStreakText, _uniqueCardsOwnedText,
                          _cardsCollectedText, _cardUpgradesText, _challengesCompletedText,
                          _wheelSpinnedText, _boosterOpenedText))
};

}  // namespace Orvane::PlayerProfile
