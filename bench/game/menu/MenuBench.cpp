#include <benchmark/benchmark.h>
#include <malloc.h>

#include <algorithm>

#include "engine/animation/Tweens.h"
#include "engine/device/Device.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/ScrollView.h"
#include "game/core/events/EventBus.h"
#include "game/core/scenes/Screens.h"
#include "game/economy/wheel/WheelSpinUIController.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/pages/MainMenuFadeCategoryChangedEvent.h"
#include "support/OnlineGame.h"
#include "support/Screen.h"
#include "support/ThreadTimes.h"

// At 540 × 960 on the software driver; run it under xvfb-run where there is no screen. Home is to
// draw 60 frames a second, and a page to come without a frame of more than 33 ms. After a race the
// menu is to open within a second.

namespace Orvane {
namespace {

using Engine::FrameLoop;
using Engine::ShowFrame;

constexpr double FrameSeconds = 1.0 / 60;
constexpr int Medium = 1;
constexpr MainMenuScene Pages[] = {MainMenuScene::Shop, MainMenuScene::Season,
                                   MainMenuScene::Collection, MainMenuScene::Social,
                                   MainMenuScene::Home};

/// The menu on a screen, some seconds after its start.
struct MenuOnScreen : OnlineGame {
    MenuOnScreen() : OnlineGame(true) {
        for (int i = 0; i < 180; ++i)
            ShowFrame();
    }
};

void FrameOfHome(benchmark::State& state, bool isAlone) {
    if (Engine::LacksScreen(state)) return;
    const MenuOnScreen game;
    if (isAlone)
        for (const char* page : {"Shop", "Season", "Team", "Friends", "Bikes", "RacePass", "Wheel",
                                 "Packs", "Series", "GrandPrix", "Profile", "Help", "Settings"})
            SceneLoading::Screens::CloseOne(std::string("menu/") + page);
    Engine::Device::Current().Quality.SetLevel(Medium);
    for (int i = 0; i < 60; ++i)
        ShowFrame();
    const ThreadTimes times(state);
    for (auto _ : state)
        ShowFrame();
}
BENCHMARK_CAPTURE(FrameOfHome, WithAllPages, false)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->Iterations(200);
BENCHMARK_CAPTURE(FrameOfHome, Alone, true)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->Iterations(200);

/// The slowest frame of a page's whole way into view, in ms.
double ShowPage(MainMenuScene page) {
    using Clock = std::chrono::steady_clock;
    constexpr int FramesOfAWay = 20;
    double slowest = 0;
    if (page == MainMenuScene::Series || page == MainMenuScene::GrandPrix) {
        EventBus<MainMenuFadeCategoryChangedEvent>::Raise({page});
    } else {
        EventBus<MainMenuCategoryChangedEvent>::Raise({page});
    }
    for (int i = 0; i < FramesOfAWay; ++i) {
        const auto start = Clock::now();
        ShowFrame();
        const std::chrono::duration<double, std::milli> taken = Clock::now() - start;
        slowest = std::max(slowest, taken.count());
    }
    return slowest;
}

/// A whole list passes by. Its page is to open within 100 ms, and to scroll at 60 frames a second.
void ListScrolls(benchmark::State& state, std::string_view list, MainMenuScene page) {
    if (Engine::LacksScreen(state)) return;
    const MenuOnScreen game;
    state.counters["first_visit_ms"] = ShowPage(page);
    const auto lists = Engine::Scenes::FindAll<Engine::ScrollView>();
    const auto found = std::ranges::find_if(lists, [&](const Engine::ScrollView* candidate) {
        return candidate->GetObject().Path().starts_with(list);
    });
    if (found == lists.end()) return state.SkipWithError("the list isn't there");
    float position = 1;
    for (auto _ : state) {
        constexpr float Step = 0.005f;
        position = position < Step ? 1 : position - Step;
        if ((*found)->IsVertical) {
            (*found)->SetVerticalPosition(position);
        } else {
            (*found)->SetHorizontalPosition(position);
        }
        ShowFrame();
    }
}
void ScrollsAt60(benchmark::internal::Benchmark* list) {
    list->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(200);
}
BENCHMARK_CAPTURE(ListScrolls, RacePass, "RacePass/", MainMenuScene::RacePass)->Apply(ScrollsAt60);
BENCHMARK_CAPTURE(ListScrolls, League, "Season/Screen/Page/League", MainMenuScene::Season)
    ->Apply(ScrollsAt60);
BENCHMARK_CAPTURE(ListScrolls, Series, "Series/", MainMenuScene::Series)->Apply(ScrollsAt60);
BENCHMARK_CAPTURE(ListScrolls, Weekends, "GrandPrix/Screen/Page/Weekends", MainMenuScene::GrandPrix)
    ->Apply(ScrollsAt60);

/// The bike turns on its stage, at 50 frames a second.
void WheelTurns(benchmark::State& state) {
    if (Engine::LacksScreen(state)) return;
    const MenuOnScreen game;
    ShowPage(MainMenuScene::WheelSpin);
    Engine::Scenes::FindFirst<WheelSpin::WheelSpinUIController>()->OnSpinButtonDown();
    for (int i = 0; i < 60; ++i)
        ShowFrame();
    for (auto _ : state)
        ShowFrame();
}
BENCHMARK(WheelTurns)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(200);

/// At its first visit, a page's pictures also go to the driver.
void PageChange(benchmark::State& state) {
    if (Engine::LacksScreen(state)) return;
    const MenuOnScreen game;
    double first = 0;
    double later = 0;
    for (const MainMenuScene page : Pages)
        first = std::max(first, ShowPage(page));
    for (auto _ : state)
        for (const MainMenuScene page : Pages)
            later = std::max(later, ShowPage(page));
    state.counters["slowest_ms"] = later;
    state.counters["first_visit_ms"] = first;
}
BENCHMARK(PageChange)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(10);

/// The way back from a race, as the main thread has it.
void MenuOpens(benchmark::State& state) {
    const OnlineGame game;
    const auto scenes = OnlineGame::Finish(SceneLoading::Screens::EndOfStart());
    SceneLoading::SceneList menu;
    for (std::size_t i = 1; i < scenes->Loaded().size(); ++i)
        menu.push_back({scenes->Loaded()[i]->Address()});
    for (auto _ : state) {
        state.PauseTiming();
        OnlineGame::Finish(SceneLoading::Screens::Close(scenes));
        state.ResumeTiming();
        OnlineGame::Finish(scenes->LoadScenesAsync(menu, {.ShowLoadingScreen = true}));
        while (!scenes->AllSceneIsSetup())
            FrameLoop::RunFrame(FrameSeconds);
    }
}
BENCHMARK(MenuOpens)->Unit(benchmark::kMillisecond)->Iterations(20);

/// What a thousand page changes leave behind: the counters are to stay where they are.
void PagesLeaveNothing(benchmark::State& state) {
    const OnlineGame game;
    auto changePages = [next = std::size_t()](int count) mutable {
        for (int i = 0; i < count; ++i) {
            EventBus<MainMenuCategoryChangedEvent>::Raise({Pages[next++ % std::size(Pages)]});
            for (int frame = 0; frame < 30; ++frame)
                FrameLoop::RunFrame(FrameSeconds);
        }
        return mallinfo2().uordblks / 1024.0;
    };
    const double before = changePages(50);
    const int tweens = Engine::Tweens::CountRunning();
    for (auto _ : state)
        state.counters["more_KB"] = changePages(1000) - before;
    state.counters["more_tweens"] = Engine::Tweens::CountRunning() - tweens;
}
BENCHMARK(PagesLeaveNothing)->Unit(benchmark::kSecond)->Iterations(1);

}  // namespace
}  // namespace Orvane
