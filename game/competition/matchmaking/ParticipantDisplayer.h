#pragma once

#include "engine/base/Latest.h"
#include "engine/scene/Component.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/records/competition/Participant.h"

namespace Orvane::Matchmaking {

/// Who races with this team, and how strong it is. During the race it also marks the leader.
class ParticipantDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {
        "CountryFlagImage", "PlayerNameText", "TrophiesText", "TeamScoreText", "LeaderIndicator"};

    void Load(std::shared_ptr<Parties::Participant> participant);
    void UpdateLeader(bool isLeader);

    void OnFrame() override;

    Engine::Ref<Engine::Image> ProfilePictureImage;
    Engine::Ref<Engine::Image> CountryFlagImage;
    Engine::Ref<Engine::Label> PlayerNameText;
    Engine::Ref<Engine::Label> TrophiesText;
    Engine::Ref<Engine::Label> TeamScoreText;

private:
    Engine::Task<> ShowPicture();

    Engine::Ref<Engine::Object> _leaderIndicator;
    std::shared_ptr<Parties::Participant> _participant;
    float _leaderUpdateElapsed = 0;  // seconds
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(ParticipantDisplayer, (Component),
                         (ProfilePictureImage, CountryFlagImage, PlayerNameText, TrophiesText,
                          TeamScoreText),
                         (), (_leaderIndicator))
};

/// A player's name as others may read it: without insults, and without tags.
std::string NameOf(const Parties::Participant& participant);

}  // namespace Orvane::Matchmaking
