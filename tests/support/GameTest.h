#pragma once

#include <functional>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/assets/TextResources.h"
#include "engine/base/Files.h"
#include "engine/device/Device.h"
#include "engine/scene/Script.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/onboarding/OnboardingStepAsset.h"
#include "support/EngineTest.h"
#include "support/Writable.h"

namespace Orvane {

/// The whole game without a display, after its real start: the player stands in the menu, and all
/// services are there.
///
///     class DrinksTest : public GameTest {
///     protected:
///         DrinksTest() : GameTest({.Player = "rich", .Tables = {{"DRINKS", R"([{"ID":1}])"}}}) {}
///     };
class GameTest : public Engine::EngineTest {
protected:
    static constexpr std::string_view NewPlayer = "new";  // who stands before the tutorial

    struct Setup {
        std::string Player;  // a script in tests/players; without one he is at the tutorial's end
        Engine::TextResources::Texts Tables =
            {};  // by key, in place of those that come with the game
    };

    GameTest() : GameTest(Setup()) {}
    explicit GameTest(Setup setup) {
        Engine::TextResources::Replace(std::move(setup.Tables));
        Restart(std::filesystem::current_path() / "content");
        if (setup.Player.empty()) {
            StayBeforeLastStep();
        } else if (setup.Player != NewPlayer) {
            Wait(Engine::Script::Play("tests/players/" + setup.Player + ".txt"));
            StartAgain();
        }
        ReachMenu();
        TakeProblems();  // a new player's files aren't there yet
    }
    ~GameTest() override {
        Engine::Application::End();
        Engine::Device::Current() = {};
        Engine::TextResources::Replace({});
    }

    /// Ends the game and starts it with the same player.
    void StartAgain() {
        const Engine::StartOptions options = Engine::Application::Options();
        Engine::Application::Start(options);
    }
    /// Home, or the welcome of a new player.
    void ReachMenu() {
        const bool isThere = RunUntil([] {
            const auto scenes =
                Service::ServiceLocator::Current().Get<SceneLoading::ISceneLoadingService>();
            return (Engine::Scenes::Find("Home") || Engine::Scenes::Find("Welcome")) && scenes &&
                   scenes->AllSceneIsSetup();
        });
        if (!isThere) throw Engine::TimedOut("the game doesn't reach its menu");
    }

    bool RunUntil(const std::function<bool()>& isSo, double seconds = LongestWait) {
        for (double passed = 0; passed < seconds; passed += Engine::Time::PhysicsStep) {
            if (isSo()) return true;
            Frame();
        }
        return false;
    }
    /// Frames until the task is done. Its failure is the test's.
    template <class T>
    T Wait(Engine::Task<T> task) {
        if (!RunUntil([&] { return task.IsDone(); }))
            throw Engine::TimedOut("a task takes too long");
        return task.Result();
    }
    template <class T>
    static Engine::Share<T> Get() {
        return Service::ServiceLocator::Current().Need<T>();
    }

private:
    /// The tutorial's last step would take the game online.
    static void StayBeforeLastStep() {
        // The first frame reads it.
        Engine::Files::Write(Engine::Application::Options().DataFolder / "GameData.json",
                             R"({"CompletedOnboardingSteps":["FIRST_RACE_PLAYED", "GARAGE_BIKE",
                                 "GARAGE_PACK", "COLLECTION_RIDER", "COLLECTION_RIDER_UPGRADE"]})");
        const auto last = Engine::Assets::Get<Engine::DataAsset>("onboarding/ONBOARDING_COMPLETED");
        dynamic_cast<OnboardingStepAsset&>(*last).Delay = std::numeric_limits<float>::max();
    }

    static constexpr double LongestWait = 60;  // s of game time
};

}  // namespace Orvane
