#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <ctime>

#include "game/cards/packs/BoosterDeliverySceneManager.h"
#include "support/OnlineGame.h"
#include "support/Screen.h"

namespace Orvane::Boosters {
namespace {

using Engine::Scenes;

constexpr double FrameSeconds = 1.0 / 60;

struct Frame {
    double Milliseconds;  // until it is on the screen
    double OfMainThread;  // ms; says something on a busy machine, too
};

double MainThreadTime() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

Frame ShowFrame() {
    const auto start = std::chrono::steady_clock::now();
    const double own = MainThreadTime();
    Engine::FrameLoop::RunFrame(FrameSeconds);
    const double used = MainThreadTime() - own;
    Engine::Display::Wait();
    const std::chrono::duration<double, std::milli> taken =
        std::chrono::steady_clock::now() - start;
    return {taken.count(), used};
}

/// The richest pack there is, from the queue to its summary and back, at 540 × 960. From the tap
/// that opens it until the first card begins to turn it is to take at most 0.5 s, and no frame more
/// than 33 ms. Run it under xvfb-run where there is no screen.
void RichestPack(benchmark::State& state) {
    if (Engine::LacksScreen(state)) return;
    constexpr std::uint16_t Titanium = 4;
    constexpr std::uint16_t LastSerie = 12;
    constexpr int FramesOfCards = 300;  // until the rest is skipped
    const OnlineGame game(true);
    for (int i = 0; i < 180; ++i)
        ShowFrame();
    const auto packs = Service::ServiceLocator::Current().Need<IBoosterDeliveryService>();
    auto& opening = *Scenes::FindFirst<BoosterOpeningSequencer>();
    const auto& page = *Scenes::FindFirst<BoosterDeliverySceneManager>();
    const auto& cards = *Scenes::FindFirst<CardStack>();

    double slowest = 0;
    double busiest = 0;
    double longestWait = 0;
    for (auto _ : state) {
        packs->EnqueueBoosterDelivery(Titanium, 1, LastSerie);
        packs->StartDeliveryProcessIfNeeded();
        double wait = 0;
        bool hasTurned = false;
        int framesOfCards = 0;
        do {
            const bool isWaiting = opening.CurrentState() == OpeningState::REVEALING && !hasTurned;
            if (!opening.IsHeld()) opening.Next();
            const Frame frame = ShowFrame();
            slowest = std::max(slowest, frame.Milliseconds);
            busiest = std::max(busiest, frame.OfMainThread);
            if (isWaiting) wait += std::max(frame.Milliseconds / 1000, FrameSeconds);
            hasTurned = hasTurned || cards.IsRevealing();
            if (hasTurned && ++framesOfCards == FramesOfCards) opening.SkipToResults();
        } while (page.IsVisible());
        longestWait = std::max(longestWait, wait);
    }
    state.counters["slowest_ms"] = slowest;
    state.counters["main_thread_ms"] = busiest;
    state.counters["until_first_card_s"] = longestWait;
}
BENCHMARK(RichestPack)->Unit(benchmark::kSecond)->UseRealTime()->Iterations(1);

}  // namespace
}  // namespace Orvane::Boosters
