#pragma once

#include "engine/base/Cancellation.h"
#include "engine/base/Task.h"
#include "engine/cloud/PlayerQuery.h"
#include "game/competition/matchmaking/FreeCards.h"
#include "game/competition/matchmaking/MatchSearch.h"
#include "game/records/competition/Participant.h"

namespace Orvane::Matchmaking {

/// In place of the player ID of an opponent who is made up.
inline constexpr std::string_view MadeUpID = "dummy";

/// Finds opponents: the saved teams of other players who are about as far and about as strong.
/// Made-up ones fill the places for which there is nobody.
class AsyncMatchmaker : public Engine::Counted {
public:
    using Participants = std::vector<std::shared_ptr<Parties::Participant>>;

    /// Cancelled when nobody waits for opponents any more.
    explicit AsyncMatchmaker(Engine::CancellationToken token = {}) : _token(std::move(token)) {}

    /// Always as many as asked for. The rival keeps his team; the others keep theirs when told so,
    /// or get other riders and another bike, so that nobody is there twice.
    Engine::Task<Participants> GetParticipantsAsync(std::uint32_t count,
                                                    std::shared_ptr<Parties::Participant> player,
                                                    bool needsRival, bool keepOpponentTeams);

private:
    using Candidates = std::vector<Engine::Cloud::FoundPlayer>;

    Engine::Task<Candidates> GetAsyncMatch(std::string playerId, int opponentsCount,
                                           int targetTrophies, int currentWinStreak);
    /// Up to so many, the best match first.
    Engine::Task<Candidates> QueryCloudSaves(std::string playerId, int opponentsCount,
                                             MatchSearch search,
                                             MatchSearch::TrophyWindow trophies);

    static std::shared_ptr<Parties::Participant> PopRival(Candidates& candidates, FreeCards& cards);
    static void FillUp(Participants& participants, std::uint32_t count, bool needsRival,
                       FreeCards& cards);

    Engine::CancellationToken _token;
};

}  // namespace Orvane::Matchmaking
