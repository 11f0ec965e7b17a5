#pragma once

#include "engine/base/Latest.h"
#include "engine/ui/Shape.h"
#include "game/cards/display/BikePartCardDisplayer.h"
#include "game/cards/display/PilotCardDisplayer.h"
#include "game/records/competition/Participant.h"

namespace Orvane::League {

struct PublicProfile;

/// One of two players who are compared: who he is, what he has reached, and his team. What nobody
/// knows of him shows as "???".
class PlayerComparisonDisplayer : public Engine::Component {
public:
    /// Done when all of it shows. In a race it is the team that rides there.
    Engine::Task<> Load(std::string playerID, std::optional<std::uint16_t> leagueID,
                        std::shared_ptr<const Parties::Participant> inRace = {});

private:
    void ShowNothingYet();
    void ShowPlayer(const GameStateSystem::PlayerData& player, const std::string& name);
    void ShowFigures(const PublicProfile& profile);
    Engine::Task<> ShowPictures(std::shared_ptr<const PublicProfile> profile,
                                std::shared_ptr<const Parties::Participant> inRace);
    Engine::Task<> ShowTeam(Teams::Team team);

    Engine::Ref<Engine::Image> _profilePicture;
    Engine::Ref<Engine::Image> _profilePictureFrame;
    Engine::Ref<Engine::Image> _countryFlagImage;
    Engine::Ref<Engine::Image> _leagueImage;
    Engine::Ref<Engine::Label> _playerNameText;
    Engine::Ref<Engine::Label> _trophyText;
    Engine::Ref<Engine::Label> _seriesText;
    Engine::Ref<Engine::Label> _duelText;
    Engine::Ref<Engine::Label> _winRateText;
    Engine::Ref<Engine::Shape> _teamColorGradient;
    Engine::Ref<Engine::Label> _teamScoreText;
    Engine::Ref<PilotCardDisplayer> _pilotADisplayer;
    Engine::Ref<PilotCardDisplayer> _pilotBDisplayer;
    Engine::Ref<Engine::Label> _pilotATeamScoreText;
    Engine::Ref<Engine::Label> _pilotBTeamScoreText;
    Engine::Ref<Engine::Image> _bikeImage;
    Engine::Ref<Engine::Label> _bikeTeamScoreText;
    std::vector<Engine::Ref<BikePartCardDisplayer>> _bikePartCardDisplayers;
    Engine::Ref<Engine::Object> _adjusted;  // why his figures aren't those of his cards

    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(PlayerComparisonDisplayer, (Component), (), (),
                         (_profilePicture, _profilePictureFrame, _countryFlagImage, _leagueImage,
                          _playerNameText, _trophyText, _seriesText, _duelText, _winRateText,
                          _teamColorGradient, _teamScoreText, _pilotADisplayer, _pilotBDisplayer,
                          _pilotATeamScoreText, _pilotBTeamScoreText, _bikeImage,
                          _bikeTeamScoreText, _bikePartCardDisplayers, _adjusted))
};

}  // namespace Orvane::League
