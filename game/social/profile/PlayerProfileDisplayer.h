#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"

namespace Orvane {

/// Who the player is, as on a licence. It follows his records.
class PlayerProfileDisplayer final : public Engine::Component {
public:
    void OnStarted() override;
    void UpdateProfile();
    void UpdateTeamScore();
    void UpdateTeamSerie();
    void UpdateTeamLeague();

private:
    Engine::Ref<Engine::Label> _teamName;
    Engine::Ref<Engine::Image> _teamFlag;
    Engine::Ref<Engine::Label> _teamCountryName;
    Engine::Ref<Engine::Label> _playerID;
    // Each has its value as a variable.
    Engine::Ref<Engine::LocalizedText> _teamScore;   // {score}
    Engine::Ref<Engine::LocalizedText> _teamSerie;   // {serie}
    Engine::Ref<Engine::LocalizedText> _teamLeague;  // {league}

    BOOST_DESCRIBE_CLASS(PlayerProfileDisplayer, (Component), (), (),
                         (_teamName, _teamFlag, _teamCountryName, _playerID, _teamScore, _teamSerie,
                          _teamLeague))
};

}  // namespace Orvane
