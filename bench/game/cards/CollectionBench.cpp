#include <benchmark/benchmark.h>
#include <malloc.h>

#include <algorithm>
#include <chrono>
#include <ctime>

#include "engine/ui/ScrollView.h"
#include "game/core/events/EventBus.h"
#include "game/records/Edit.h"
#include "game/records/InventoryData.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/PilotDatabase.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "support/OnlineGame.h"
#include "support/Screen.h"

namespace Orvane {
namespace {

using Engine::Object;
using Engine::Scenes;
using Engine::ShowFrame;

/// Of all cores, in ms.
double ProcessorTime() {
    return 1000.0 * static_cast<double>(std::clock()) / CLOCKS_PER_SEC;
}

/// Of all that is loaded, textures included when they are drawn on the processor.
double MemoryInMegabytes() {
    return static_cast<double>(mallinfo2().uordblks) / (1 << 20);
}

template <class TDatabase>
void OwnAll() {
    for (const auto& card : TDatabase::GetInstance()->Items())
        Edit<InventoryData>()->AddItem(*card, 3);
}

/// The riders of a player who owns every card scroll by at 540 × 960, 60 frames a second. A frame
/// is to cost at most a fifth more than with 24 cards. Run it under xvfb-run where there is no
/// screen.
void CollectionScrolls(benchmark::State& state) {
    if (Engine::LacksScreen(state)) return;
    const OnlineGame game(true);
    OwnAll<PilotDatabase>();
    OwnAll<BikePartDatabase>();
    for (int i = 0; i < 180; ++i)
        ShowFrame();
    EventBus<MainMenuCategoryChangedEvent>::Raise({MainMenuScene::Collection});
    for (int i = 0; i < 60; ++i)
        ShowFrame();
    Object& content = *Scenes::Find("Team")->Find("Team/Screen/Page/Riders/Content");
    const std::vector<Engine::Share<Object>> cards = content.Find("Rows/All/Cards")->Children();
    for (std::size_t i = static_cast<std::size_t>(state.range(0)); i < cards.size(); ++i)
        cards[i]->Destroy();
    ShowFrame();

    auto& list = *content.Get<Engine::ScrollView>();
    const float step = 20 / list.Content->Size().Y;
    float position = 1;
    double slowest = 0;
    const double before = ProcessorTime();
    for (auto _ : state) {
        const auto start = std::chrono::steady_clock::now();
        position = position < step ? 1 : position - step;
        list.SetVerticalPosition(position);
        ShowFrame();
        const std::chrono::duration<double, std::milli> taken =
            std::chrono::steady_clock::now() - start;
        slowest = std::max(slowest, taken.count());
    }
    state.counters["slowest_ms"] = slowest;
    state.counters["all_cores_ms"] =
        (ProcessorTime() - before) / static_cast<double>(state.iterations());
    state.counters["memory_MB"] = MemoryInMegabytes();
}
BENCHMARK(CollectionScrolls)
    ->Arg(24)
    ->Arg(96)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->Iterations(800);

}  // namespace
}  // namespace Orvane
