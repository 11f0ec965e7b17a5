#pragma once

#include <vector>

#include "engine/ui/Label.h"
#include "game/core/utils/Singleton.h"
#include "game/driving/player/PlayerController.h"

namespace Zelvic {

/// Puts the player into a vehicle when a scene for free driving opens, and lets him change to the
/// next one.
class GameController : public Orvane::Utils::Singleton<GameController> {
public:
    static constexpr std::string_view Optional[] = {"TimeScaleText", "PlayerCar1"};

    /// After the vehicles, which measure themselves at their start.
    static constexpr int Order = 100;

    Engine::Ref<Engine::Label> TimeScaleText;  // seen while time is faster or slower than usual
    std::vector<Engine::Ref<Engine::Object>> StartPositions;  // none: what is tagged "Respawn"
    std::vector<Engine::Ref<CarController>> AllCars;  // the others of the scene follow these
    Engine::Ref<CarController> PlayerCar1;            // none: the first of them

    PlayerController* Player1() const { return _player1.Get(); }

    void RestartScene();
    /// Of those that are still there; goes round.
    void SetNextCar();
    void ChangeTimeScale(float delta);

    void OnStarted() override;

private:
    void AddCarsOfScene();
    void CreateCar();
    void SelectCar();

    Engine::Ref<PlayerController> _player1;

    BOOST_DESCRIBE_CLASS(GameController, (Orvane::Utils::Singleton<GameController>),
                         (TimeScaleText, StartPositions, AllCars, PlayerCar1, RestartScene,
                          SetNextCar, ChangeTimeScale),
                         (), ())
};

}  // namespace Zelvic
