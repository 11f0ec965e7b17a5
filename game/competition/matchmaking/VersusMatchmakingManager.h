#pragma once

#include "game/competition/matchmaking/MatchmakingManager.h"
#include "game/competition/series/SerieInfoDisplayer.h"

namespace Orvane::Matchmaking {

/// Before a duel: finds the rival and the others, and shows what there is to win.
class VersusMatchmakingManager final : public MatchmakingManager {
protected:
    void ShowParty(Parties::Party& party) override;
    Engine::Task<Participants> FindParticipants(Engine::Share<Parties::Party> party) override;
    CommandSequencer& RaceSequencer() const override;

private:
    static bool IsOffline();

    Engine::Ref<CommandSequencer> _onboardingRaceSequencer;
    Engine::Ref<SerieInfoDisplayer> _serieInfoDisplayer;
    Engine::Ref<Engine::Label> _rewardText;
    Engine::Ref<Engine::Object> _rewardGroup;

    BOOST_DESCRIBE_CLASS(VersusMatchmakingManager, (MatchmakingManager), (), (),
                         (_onboardingRaceSequencer, _serieInfoDisplayer, _rewardText, _rewardGroup))
};

}  // namespace Orvane::Matchmaking
