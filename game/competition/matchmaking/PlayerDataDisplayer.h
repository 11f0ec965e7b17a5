#pragma once

#include "engine/base/Latest.h"
#include "engine/scene/Component.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/records/PlayerData.h"

namespace Orvane::Matchmaking {

/// The head of a player's card: his picture, his name and his flag, with a mark for who leads.
class PlayerDataDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"CountryFlagImage", "PlayerNameText",
                                                    "LeaderIndicator"};
    using PictureTask = Engine::Task<Engine::Share<Engine::Picture>>;

    /// Ends when the picture shows. The name is what others may read of his.
    Engine::Task<> Load(const GameStateSystem::PlayerData& profile, const std::string& name,
                        PictureTask picture);
    void UpdateLeader(bool isLeader);

protected:
    bool MarksLeader() const { return bool(_leaderIndicator); }

private:
    Engine::Task<> ShowPicture(PictureTask load);

    Engine::Ref<Engine::Image> _profilePictureImage;
    Engine::Ref<Engine::Image> _countryFlagImage;
    Engine::Ref<Engine::Label> _playerNameText;
    Engine::Ref<Engine::Object> _leaderIndicator;
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(PlayerDataDisplayer, (Component), (), (),
                         (_profilePictureImage, _countryFlagImage, _playerNameText,
                          _leaderIndicator))
};

}  // namespace Orvane::Matchmaking
