#pragma once

#include "engine/ui/LocalizedText.h"
#include "game/cards/display/BikeCardDisplayer.h"
#include "game/cards/display/PilotCardDisplayer.h"
#include "game/ui/pages/MainMenuFadeSceneManager.h"

namespace Orvane {

/// The page "Profile": who the player is, his team and his career.
class MainMenuProfileManager final : public MainMenuFadeSceneManager {
public:
    /// Reads everything anew: not all of it tells when it has changed.
    void Show() override;

protected:
    Engine::Task<> LoadPage() override;

private:
    void UpdateProfile();
    void UpdateTeam();
    void UpdateTeamSerie();
    void UpdateTeamLeague();
    /// The boards show his name, too.
    Engine::Task<> TellName();

    Engine::Ref<Engine::Label> _friendsValue;
    Engine::Ref<Engine::Label> _joinedDate;
    Engine::Ref<Engine::Label> _daysStreak;
    Engine::Ref<Engine::Label> _trophiesValue;
    Engine::Ref<Engine::LocalizedText> _currentLeague;
    Engine::Ref<PilotCardDisplayer> _firstPilotDisplayer;
    Engine::Ref<PilotCardDisplayer> _secondPilotDisplayer;
    Engine::Ref<Engine::Label> _firstPilotScoreValue;
    Engine::Ref<Engine::Label> _secondPilotScoreValue;
    Engine::Ref<BikeCardDisplayer> _bikeEquippedDisplayer;
    std::string _toldName;
    bool _isLoaded = false;

    BOOST_DESCRIBE_CLASS(MainMenuProfileManager, (MainMenuFadeSceneManager), (), (),
                         (_friendsValue, _joinedDate, _daysStreak, _trophiesValue, _currentLeague,
                          _firstPilotDisplayer, _secondPilotDisplayer, _firstPilotScoreValue,
                          _secondPilotScoreValue, _bikeEquippedDisplayer))
};

}  // namespace Orvane
