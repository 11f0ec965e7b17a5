/*
 * Ties together the stage shown before a race: one loader and one root object for each side, a
 * camera, and a promise that holds the loading back until the party is there.
 */
#pragma once

#include "engine/base/Promise.h"
#include "engine/render/Camera.h"
#include "game/core/scenes/BaseSceneManager.h"
#include "game/looks/VisualLoaderManager.h"

namespace Orvane {

/// Before a race: the player's first rider with his bike. Before a duel he faces the rival's.
class VersusSceneManager : public BaseSceneManager {
public:
    // A scene may leave out the rival's side, so these two can be empty.
    static constexpr std::string_view Optional[] = {"VisualLoaderRival", "PilotVisualRootRival"};

protected:
    Engine::Task<> OnLoadingComplete() override;

private:
    Engine::Task<> ShowEmptyStage();
    Engine::Task<> WaitForParty();

    Engine::Ref<Vehicle::VisualLoaderManager> _visualLoaderManager;
    Engine::Ref<Vehicle::VisualLoader> _visualLoaderPlayer;
    Engine::Ref<Vehicle::VisualLoader> _visualLoaderRival;
    Engine::Ref<Engine::Object> _pilotVisualRootPlayer;
    Engine::Ref<Engine::Object> _pilotVisualRootRival;
    Engine::Ref<Engine::Camera> _camera;
    // Settled by the event that fills the party; WaitForParty hands out its task.
    Engine::Promise<> _partyIsThere;

    BOOST_DESCRIBE_CLASS(VersusSceneManager, (BaseSceneManager), (), (),
                         (_visualLoaderManager, _visualLoaderPlayer, _visualLoaderRival,
                          _pilotVisualRootPlayer, _pilotVisualRootRival, _camera))
};

}  // namespace Orvane
