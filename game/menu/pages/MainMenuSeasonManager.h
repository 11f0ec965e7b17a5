/*
 * Declares a menu page that holds references to the displayers of league, season, challenges and
 * race pass and has them refreshed. LoadPage fills them and subscribes to events, while Show runs
 * at each appearance and starts the settling of day and season. The private tasks serve these two
 * and the event handlers.
 */
#pragma once

#include "game/competition/leagues/LeagueLeaderboardDisplayer.h"
#include "game/competition/seasons/SeasonSponsorDisplayer.h"
#include "game/economy/challenges/ChallengeCategory.h"
#include "game/economy/race_pass/RacePassController.h"
#include "game/ui/pages/MainMenuSceneManager.h"
#include "game/ui/time/DailyRemainingTimeDisplayer.h"

namespace Orvane {

/// The page "Season": the player's league, with the season's challenges and its race pass beside
/// it.
class MainMenuSeasonManager final : public MainMenuSceneManager {
public:
    void Show(MainMenuSceneOffset direction) override;

protected:
    Engine::Task<> LoadPage() override;

private:
    // The gradient is set before this returns; the task it hands back is that of the sponsor's
    // displayer.
    Engine::Task<> ShowSeason();
    Engine::Task<> StartInLeague();
    // Loads the leaderboard again after settling, whether or not a season has ended.
    Engine::Task<> ResetIfNeeded();
    void MarkClaimableChallenges();

    Engine::Ref<League::LeagueLeaderboardDisplayer> _leagueLeaderboardDisplayer;
    Engine::Ref<Season::SeasonSponsorDisplayer> _seasonSponsorDisplayer;
    Engine::Ref<Season::SeasonGradientDisplayer> _seasonGradientDisplayer;
    Engine::Ref<Challenges::ChallengeCategory> _dailyChallengeCategory;
    Engine::Ref<Challenges::ChallengeCategory> _seasonChallengeCategory;
    Engine::Ref<RacePass::RacePassController> _racePassController;
    Engine::Ref<DailyRemainingTimeDisplayer> _dailyRemainingTimeDisplayer;

    // Boost.Describe knows just the members named here, so code that walks the description misses
    // a reference that is left out.
    BOOST_DESCRIBE_CLASS(MainMenuSeasonManager, (MainMenuSceneManager), (), (),
                         (_leagueLeaderboardDisplayer, _seasonSponsorDisplayer,
                          _seasonGradientDisplayer, _dailyChallengeCategory,
                          _seasonChallengeCategory, _racePassController,
                          _dailyRemainingTimeDisplayer))
};

}  // namespace Orvane
