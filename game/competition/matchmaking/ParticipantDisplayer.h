#pragma once

#include "game/competition/matchmaking/PlayerDataDisplayer.h"
#include "game/records/competition/Participant.h"

namespace Orvane::Matchmaking {

/// Who races with this team, and how strong it is. Once there are results it also marks who has
/// won.
class ParticipantDisplayer : public PlayerDataDisplayer {
public:
    static constexpr std::string_view Optional[] = {"TrophiesText", "TeamScoreText"};

    void Load(std::shared_ptr<Parties::Participant> participant);

    void OnFrame() override;

    Engine::Ref<Engine::Label> TrophiesText;
    Engine::Ref<Engine::Label> TeamScoreText;

private:
    std::shared_ptr<Parties::Participant> _participant;
    float _leaderUpdateElapsed = 0;  // seconds

    BOOST_DESCRIBE_CLASS(ParticipantDisplayer, (PlayerDataDisplayer), (TrophiesText, TeamScoreText),
                         (), ())
};

/// A player's name as others may read it: without insults, and without tags.
std::string NameOf(const Parties::Participant& participant);

}  // namespace Orvane::Matchmaking
