/*
 * Brings the game to its menu for a benchmark and ends it again on destruction. The constructor
 * empties the folder, starts the game, plays the tutorial's script line, ends the game and starts
 * it a second time on the same folder. Start and Finish both step frames until their condition
 * holds, so callers get a game that is ready and tasks that are done.
 */
#pragma once

#include <filesystem>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Task.h"
#include "engine/base/Time.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Script.h"
#include "game/core/events/EventBus.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane {

/// The game in the menu, online, with a player who has just finished the tutorial.
class OnlineGame {
public:
    explicit OnlineGame(bool hasWindow = false) : _hasWindow(hasWindow) {
        Engine::Log::SetConsole(false);
        const auto folder = std::filesystem::temp_directory_path() / "gridvane-online-bench";
        Engine::Files::DeleteFolder(folder);
        Start(folder);
        Finish(Engine::Script::PlayLine("finish-tutorial"));
        Engine::Application::End();
        // The folder is not emptied this time, so the game starts from what the finished tutorial
        // left there.
        Start(folder);
        EventBus<MainMenuCategoryChangedEvent>::Raise();  // the day begins on the wheel
        Engine::FrameLoop::RunFor(1);
    }
    ~OnlineGame() { Engine::Application::End(); }

    /// Without the pace of a screen, so that only the work itself takes time.
    template <class T>
    static T Finish(Engine::Task<T> task) {
        while (!task.IsDone())
            Engine::FrameLoop::RunFrame(Engine::Time::PhysicsStep);
        return task.Result();
    }

private:
    void Start(const std::filesystem::path& folder) const {
        Engine::Application::Start({.DataFolder = folder,
                                    .ContentFolder = CONTENT_FOLDER,
                                    .Seed = 1,
                                    .IsHeadless = !_hasWindow});
        const auto isReady = [] {
            // Looked up anew in each frame and checked for null, since the service may not be
            // there in the first ones. A scene that is found isn't enough: the service must also
            // report that all are set up.
            const auto scenes =
                Service::ServiceLocator::Current().Get<SceneLoading::ISceneLoadingService>();
            return (Engine::Scenes::Find("Home") || Engine::Scenes::Find("Welcome")) && scenes &&
                   scenes->AllSceneIsSetup();
        };
        while (!isReady())
            Engine::FrameLoop::RunFrame(Engine::Time::PhysicsStep);
    }

    bool _hasWindow;
};

}  // namespace Orvane
