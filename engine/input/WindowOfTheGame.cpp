// Opens the main window with the game, hands on its events in each frame, and ends the game with
// it.

#include <SDL.h>

#include <cstdlib>

#include "engine/base/Error.h"
#include "engine/device/Device.h"
#include "engine/input/Screen.h"
#include "engine/input/Window.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {
namespace {

std::unique_ptr<Window>& TheWindow() {
    static auto& window = *new std::unique_ptr<Window>();
    return window;
}

void NoticeAbsence(Window& window) {
    const bool isOnScreen = window.IsOnScreen();
    window.AllowScreenSaver(!isOnScreen);
    // A game that somebody looks past is still there: only a minimised one counts as left. Nobody
    // sits before one that a script plays.
    if (Application::Options().Script.empty())
        Application::SetLeft(!isOnScreen && window.IsMinimised());
}

void ReadEvents() {
    Window* window = Window::Main();
    if (!window) return;
    Screen::SetSize({float(window->Width()), float(window->Height())});
    window->ReadEvents([](const SDL_Event& event) { Window::Events().Raise(event); });
    NoticeAbsence(*window);
    if (window->IsClosed()) Application::Quit();
}

// Before the display, which draws into it, and closed after it.
const bool opens = Application::AddStartHook(StartPhase::Window, "Window", [] {
    const Vector2 wanted = Application::Options().ScreenSize;
    if (wanted != Vector2()) Screen::SetSize(wanted);
    if (Application::Options().IsHeadless) return;
    const Vector2 size = Screen::Size();
    const StartOptions& options = Application::Options();
    const Window::Options look{.Title = Device::Current().AppName,
                               .Width = int(size.X),
                               .Height = int(size.Y),
                               // Scripts drag by pixels.
                               .FitsScreen = options.Script.empty() && wanted == Vector2(),
                               .Icon = options.ContentFolder / Device::Current().AppIcon};
    TheWindow() = Window::Open(look);
    if (!TheWindow()) {
        if (!options.Script.empty() || !options.Scene.empty()) return;
        if (std::getenv("WAYLAND_DISPLAY"))
            throw Error(
                "it needs Xwayland, which doesn't run on this desktop. Install the package "
                "\"xwayland\", then log in anew");
        throw Error(
            "there is no screen to show it on. Start it on a desktop, or see --help for "
            "what works without one");
    }
    if (!TheWindow()->HasDriver()) {
        // Many a small or virtual computer's offers less. Then the processor draws, if more slowly.
        // Drivers look for this wish whenever somebody connects to the screen.
        TheWindow().reset();
        setenv("LIBGL_ALWAYS_SOFTWARE", "1", 1);
        TheWindow() = Window::Open(look);
        if (!TheWindow() || !TheWindow()->HasDriver()) {
            TheWindow().reset();
            throw Error("it needs OpenGL 4.1, which this computer's graphics driver doesn't offer");
        }
    }
    TheWindow()->Show();
    Screen::SetSize({float(TheWindow()->Width()), float(TheWindow()->Height())});
    Application::AddEndHook([] { TheWindow().reset(); });
});
const bool reads = AddToFrame(FramePhase::Input, {"Window", &ReadEvents}, -100);

}  // namespace

Window* Window::Main() {
    return TheWindow().get();
}

Signal<const SDL_Event&>& Window::Events() {
    static auto& events = *new Signal<const SDL_Event&>();
    return events;
}

}  // namespace Engine
