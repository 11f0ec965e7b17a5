/*
 * Declares the board of one weekend, which adds zones and markers to the general leaderboard.
 */
#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/CanvasGroup.h"
#include "game/competition/grand_prix/GrandPrixLeaderboardTier.h"
#include "game/competition/leagues/LeaderboardDisplayer.h"
#include "game/tables/competition/GrandPrixData.h"

namespace Orvane {

/// The players of a weekend by their points, with a line below each zone.
class GrandPrixLeaderboardDisplayer final : public League::LeaderboardDisplayer {
public:
    static constexpr std::string_view Optional[] = {"JumpToPlayerButtonTop",
                                                    "JumpToPlayerButtonBottom"};

    Engine::Task<> LoadAsync(std::shared_ptr<GrandPrixData> grandPrix);

protected:
    // Does nothing until LoadAsync has set a weekend.
    Engine::Task<> BuildAsync(IsOutdated isOutdated) override;

private:
    // Appends the marker at the container's end, so it has to be called after the zone's last row
    // and before the next one. NONE has no marker.
    void CloseZone(GrandPrixLeaderboardTier tier);

    Engine::Share<Engine::Template> _opponentEntry;
    // Used for the row that IsOwn recognises; the others get _opponentEntry.
    Engine::Share<Engine::Template> _playerEntry;
    Engine::Share<Engine::Template> _goldMarker;
    Engine::Share<Engine::Template> _silverMarker;
    Engine::Share<Engine::Template> _copperMarker;
    Engine::Ref<Engine::Object> _nobody;  // while there is nothing to show

    // Set by LoadAsync while running, hence not among the described members below.
    std::shared_ptr<GrandPrixData> _grandPrix;

    BOOST_DESCRIBE_CLASS(GrandPrixLeaderboardDisplayer, (LeaderboardDisplayer), (), (),
                         (_opponentEntry, _playerEntry, _goldMarker, _silverMarker, _copperMarker,
                          _nobody))
};

}  // namespace Orvane
