#include "engine/input/Window.h"

#include <SDL.h>
#include <SDL_syswm.h>
#undef None  // a word that X11 takes from everybody

#include <fmt/format.h>

#include "engine/base/Log.h"

namespace Engine {

std::unique_ptr<Window> Window::Open(const Options& options) {
    // The drawing library ends the process on anything but X11, so SDL must not choose its own
    // substitute.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        Log::Info(fmt::format("No window: {}", SDL_GetError()));
        return nullptr;
    }
    SDL_Window* window = SDL_CreateWindow(options.Title.c_str(), SDL_WINDOWPOS_CENTERED,
                                          SDL_WINDOWPOS_CENTERED, options.Width, options.Height,
                                          SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) {
        Log::Warning(fmt::format("No window: {}", SDL_GetError()));
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        return nullptr;
    }
    // Only a help: some systems let nobody look for gamepads.
    if (SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) != 0)
        Log::Info(fmt::format("No gamepads: {}", SDL_GetError()));
    return std::unique_ptr<Window>(new Window(window));
}

Window::~Window() {
    SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void* Window::Handle() const {
    SDL_SysWMinfo info;
    SDL_VERSION(&info.version);
    if (!SDL_GetWindowWMInfo(_window, &info) || info.subsystem != SDL_SYSWM_X11) return nullptr;
    return reinterpret_cast<void*>(info.info.x11.window);
}

int Window::Width() const {
    int width = 0;
    SDL_GetWindowSizeInPixels(_window, &width, nullptr);
    return width;
}

int Window::Height() const {
    int height = 0;
    SDL_GetWindowSizeInPixels(_window, nullptr, &height);
    return height;
}

void Window::ReadEvents(const std::function<void(const SDL_Event&)>& take) {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (event.type == SDL_QUIT) _isClosed = true;
        take(event);
    }
}

}  // namespace Engine
