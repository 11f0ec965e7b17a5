#pragma once

#include <optional>

#include "engine/cloud/ILeaderboards.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/tables/competition/LeagueLeaderboardMetadata.h"

namespace Orvane::League {

/// A player on a board. A tap compares him with the one who plays here.
class LeaderboardEntryDisplayer : public Engine::Component {
public:
    /// What everybody else wrote is outside input; none when it can't be read.
    std::optional<LeagueLeaderboardMetadata> LoadPlayer(const Engine::Cloud::BoardEntry& entry);
    void RequestLeaguePlayerPopup();

    static bool IsOwn(const Engine::Cloud::BoardEntry& entry);

protected:
    /// His, if the board knows it.
    virtual std::optional<std::uint16_t> PopupLeagueId() const { return {}; }
    Engine::Label& Rank() const { return *_rankText; }

private:
    void ShowOwnRecord();
    Engine::Task<> ShowPicture(LeagueLeaderboardMetadata player);

    Engine::Ref<Engine::Label> _playerNameText;
    Engine::Ref<Engine::Image> _playerProfilePicture;
    Engine::Ref<Engine::Image> _countryFlag;
    Engine::Ref<Engine::Label> _rankText;

    std::string _playerId;

    BOOST_DESCRIBE_CLASS(LeaderboardEntryDisplayer, (Component), (RequestLeaguePlayerPopup), (),
                         (_playerNameText, _playerProfilePicture, _countryFlag, _rankText))
};

}  // namespace Orvane::League
