#pragma once

#include <vector>

#include "engine/ui/Label.h"
#include "game/driving/player/PlayerController.h"
#include "game/proving_ground/controls/BaseControls.h"

namespace Zelvic {

/// The screen of a player who drives with his thumbs. He chooses how to steer.
class MobileUI : public Engine::Component {
public:
    Engine::Ref<CarControllerInput> UserInput;
    std::vector<Engine::Ref<BaseControls>> AllControls;
    Engine::Ref<Engine::Label> CurrentControlText;
    // Seen only where they do something.
    Engine::Ref<Engine::Object> RestartSceneBtn;
    Engine::Ref<Engine::Object> SetNextCarBtn;
    Engine::Ref<Engine::Object> ExitFromCar;

    void SelectNextControl();
    void RestartScene();
    void SetNextCar();

    void OnStarted() override;

private:
    void Select(int index);

    int _selectedIndex = 0;

    BOOST_DESCRIBE_CLASS(MobileUI, (Component),
                         (UserInput, AllControls, CurrentControlText, RestartSceneBtn,
                          SetNextCarBtn, ExitFromCar, SelectNextControl, RestartScene, SetNextCar),
                         (), ())
};

}  // namespace Zelvic
