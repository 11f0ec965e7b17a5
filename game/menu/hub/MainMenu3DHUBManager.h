#pragma once

#include "engine/animation/TimelinePlayer.h"
#include "game/core/scenes/BaseSceneManager.h"
#include "game/menu/hub/BikeStands.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane {

/// The player's bikes and riders behind Home. One camera sequence follows the other, never the same
/// one twice, for as long as Home is seen. It also tells all stages when he rides another bike.
class MainMenu3DHUBManager final : public BaseSceneManager {
public:
    void OnDestroyed() override;

protected:
    Engine::Task<> OnLoadingComplete() override;

private:
    struct LineUp {
        std::uint16_t Bike = 0;
        std::vector<std::uint16_t> Pilots;
        bool operator==(const LineUp&) const = default;
    };
    static LineUp PresentLineUp();

    void OnMainMenuCategoryChangedEvent(const MainMenuCategoryChangedEvent& event);
    void TellLineUp();
    void PlayRandomSequence();
    void StopCurrentSequence();

    std::vector<Engine::Ref<Engine::TimelinePlayer>> _cameraSequences;
    Engine::Ref<BikeStands> _stands;
    Engine::Ref<Engine::TimelinePlayer> _currentDirector;
    bool _isActiveScene = true;
    LineUp _toldLineUp;

    BOOST_DESCRIBE_CLASS(MainMenu3DHUBManager, (BaseSceneManager), (), (),
                         (_cameraSequences, _stands))
};

}  // namespace Orvane
