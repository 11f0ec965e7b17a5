#include "engine/input/Window.h"

#include <SDL.h>
#include <fmt/format.h>

#include <algorithm>
#include <cstdlib>

#include "engine/assets/Picture.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

// A laptop's screen is lower than the usual window, whose buttons would lie below it; on a screen
// of many small pixels that window would be tiny.
void FitScreen(SDL_Rect& window) {
    constexpr int Title = 40;  // pixels, at most
    SDL_Rect screen;
    if (SDL_GetDisplayBounds(0, &screen) != 0) return;
    const SDL_Rect withoutBars = Window::WorkArea();
    const int room = withoutBars.h - Title;
    const int height = std::min(
        {std::max(screen.h, withoutBars.h) * 8 / 9, room, withoutBars.w * window.h / window.w});
    window.w = height * window.w / window.h;
    window.h = height;
    window.x = withoutBars.x + (withoutBars.w - window.w) / 2;
    window.y = withoutBars.y + (room - window.h) / 2;
}

void ShowIcon(SDL_Window* window, const std::filesystem::path& file) {
    try {
        PictureFile icon = PictureFile::Read(file);
        SDL_Surface* surface =
            SDL_CreateRGBSurfaceWithFormatFrom(icon.Pixels.data(), icon.Width, icon.Height, 32,
                                               icon.Width * 4, SDL_PIXELFORMAT_RGBA32);
        SDL_SetWindowIcon(window, surface);
        SDL_FreeSurface(surface);
    } catch (...) {
        Log::Exception("showing the window's icon");
    }
}

}  // namespace

std::unique_ptr<Window> Window::Open(const Options& options) {
    // The drawing library ends the process on anything but X11, so neither SDL nor the desktop's
    // settings may choose something else.
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "x11", SDL_HINT_OVERRIDE);
    // By this name docks and switchers call it; by itself it would be the program's file.
    setenv("SDL_VIDEO_X11_WMCLASS", options.Title.c_str(), 0);
    // So does the desktop when it says what keeps the computer awake.
    SDL_SetHint(SDL_HINT_APP_NAME, options.Title.c_str());
    // A click that also brings the window to the front is as good as any other.
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        Log::Info(fmt::format("No window: {}", SDL_GetError()));
        return nullptr;
    }
    SDL_Rect place{SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.Width, options.Height};
    if (options.FitsScreen) FitScreen(place);
    SDL_Window* window =
        SDL_CreateWindow(options.Title.c_str(), place.x, place.y, place.w, place.h,
                         SDL_WINDOW_HIDDEN | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) {
        Log::Warning(fmt::format("No window: {}", SDL_GetError()));
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        return nullptr;
    }
    if (!options.Icon.empty()) ShowIcon(window, options.Icon);
    SDL_StopTextInput();  // until somebody writes
    // Of a smaller one the desktop leaves nothing to take hold of.
    constexpr int Smallest = 288;  // pixels
    SDL_SetWindowMinimumSize(window, std::min(place.w, Smallest), std::min(place.h, Smallest));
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

void Window::Show() {
    SDL_ShowWindow(_window);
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

bool Window::IsOnScreen() const {
    // On some desktops SDL soon takes a minimised window that was maximised for a maximised one
    // again, but still knows that it is hidden.
    return !(SDL_GetWindowFlags(_window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN));
}

void Window::ReadEvents(const std::function<void(const SDL_Event&)>& take) {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (event.type == SDL_QUIT) _isClosed = true;
        take(event);
    }
}

}  // namespace Engine
