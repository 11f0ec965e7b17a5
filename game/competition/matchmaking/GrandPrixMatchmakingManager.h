#pragma once

#include "engine/ui/LocalizedText.h"
#include "game/competition/matchmaking/MatchmakingManager.h"

namespace Orvane::Matchmaking {

/// Before a part of a Grand Prix weekend: finds ten opponents, who ride as the championship's
/// teams.
class GrandPrixMatchmakingManager final : public MatchmakingManager {
protected:
    void ShowParty(Parties::Party& party) override;
    Engine::Task<Participants> FindParticipants(Engine::Share<Parties::Party> party) override;

private:
    Engine::Ref<Engine::LocalizedText> _sessionText;

    BOOST_DESCRIBE_CLASS(GrandPrixMatchmakingManager, (MatchmakingManager), (), (), (_sessionText))
};

}  // namespace Orvane::Matchmaking
