#pragma once

#include "engine/cloud/ILeaderboards.h"
#include "engine/scene/Template.h"
#include "game/competition/leagues/LeaderboardDisplayer.h"
#include "game/tables/competition/LeagueLeaderboardTier.h"

namespace Orvane::League {

/// The player's group of his league by rank, between the headers of the leagues above and below it.
/// Lines show who will move up and who down. The header of his own league never leaves the view.
class LeagueLeaderboardDisplayer final : public LeaderboardDisplayer {
public:
    void OnLate() override;

protected:
    Engine::Task<> BuildAsync(IsOutdated isOutdated) override;
    void Clear() override;
    const Engine::RectTransform* Beginning() const override {
        return _currentLeagueHeaderPlace.Get();
    }

private:
    using Entries = std::vector<Engine::Cloud::BoardEntry>;

    void AddLeague(std::uint16_t league);
    void AddOwnLeague();
    void AddEntries(const Entries& entries, std::size_t first, std::size_t last,
                    LeagueLeaderboardTier zone);
    void HoldHeader();

    Engine::Share<Engine::Template> _leagueHeaderTemplate;
    Engine::Share<Engine::Template> _currentLeagueHeaderTemplate;
    Engine::Share<Engine::Template> _opponentLeaderboardEntryTemplate;
    Engine::Share<Engine::Template> _playerLeaderboardEntryTemplate;
    Engine::Share<Engine::Template> _gradationTemplate;       // above it: next season one league up
    Engine::Share<Engine::Template> _relegationTemplate;      // below it: one down
    Engine::Share<Engine::Template> _racePassWinnerTemplate;  // closes the best five
    Engine::Share<Engine::Template> _nobodyTemplate;          // instead of players

    Engine::Ref<Engine::RectTransform> _currentLeagueHeader;
    Engine::Ref<Engine::RectTransform> _currentLeagueHeaderPlace;  // keeps its room in the list

    BOOST_DESCRIBE_CLASS(LeagueLeaderboardDisplayer, (LeaderboardDisplayer), (), (),
                         (_leagueHeaderTemplate, _currentLeagueHeaderTemplate,
                          _opponentLeaderboardEntryTemplate, _playerLeaderboardEntryTemplate,
                          _gradationTemplate, _relegationTemplate, _racePassWinnerTemplate,
                          _nobodyTemplate))
};

}  // namespace Orvane::League
