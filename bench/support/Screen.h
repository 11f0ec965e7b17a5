#pragma once

#include <benchmark/benchmark.h>

#include "engine/input/Window.h"
#include "engine/render/Display.h"
#include "engine/scene/FrameLoop.h"

// For measurements of what is drawn, on the software driver of an idle machine. xvfb-run lends a
// screen where there is none.

namespace Engine {

/// Until it is on the screen.
inline void ShowFrame(double seconds = 1.0 / 60) {
    FrameLoop::RunFrame(seconds);
    Display::Wait();
}

/// Before the game starts: it needs one, and without it the measurement is skipped.
inline bool LacksScreen(benchmark::State& state) {
    static const bool isThere =
        Window::Open({.Title = "Is there a screen?", .Width = 1, .Height = 1}) != nullptr;
    if (!isThere) state.SkipWithError("there is no screen");
    return !isThere;
}

}  // namespace Engine
