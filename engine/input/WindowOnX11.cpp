// What SDL doesn't tell of the window: the screen's server does.

#include <SDL.h>
#include <SDL_syswm.h>
#include <X11/extensions/scrnsaver.h>
#undef None  // a word that X11 takes from everybody

#include <algorithm>
#include <cstdlib>
#include <memory>
#include <vector>

#include "engine/input/Window.h"
#include "engine/scene/Application.h"

namespace Engine {
namespace {

// When the desktop ends, several threads hear of it. If each ended the process in the usual way,
// they would wait for each other for ever, and the next game for them.
[[maybe_unused]] const bool endsWithDesktop = Application::AddStartHook(
    StartPhase::Window, "End of the desktop",
    [] { XSetIOErrorHandler([](::Display*) -> int { std::_Exit(EXIT_FAILURE); }); });

/// All zero when SDL can't tell.
auto DesktopsOwn(SDL_Window* window) {
    SDL_SysWMinfo info{};
    SDL_VERSION(&info.version);
    const bool isKnown = SDL_GetWindowWMInfo(window, &info) && info.subsystem == SDL_SYSWM_X11;
    return isKnown ? info.info.x11 : decltype(info.info.x11){};
}

std::vector<unsigned long> PropertyOf(::Display* display, ::Window window, const char* name) {
    constexpr long Longest = 256;
    Atom type = 0;
    int bits = 0;
    unsigned long count = 0, rest = 0;
    unsigned char* data = nullptr;
    XGetWindowProperty(display, window, XInternAtom(display, name, False), 0, Longest, False,
                       AnyPropertyType, &type, &bits, &count, &rest, &data);
    const std::unique_ptr<unsigned char, decltype(&XFree)> owner(data, &XFree);
    const auto* const values = reinterpret_cast<const unsigned long*>(data);
    return bits == 32 ? std::vector(values, values + count) : std::vector<unsigned long>();
}

// Only some desktops tell it of each screen.
std::vector<SDL_Rect> WorkAreas() {
    const std::unique_ptr<::Display, decltype(&XCloseDisplay)> display(XOpenDisplay(nullptr),
                                                                       &XCloseDisplay);
    if (!display) return {};
    const std::vector<unsigned long> numbers =
        PropertyOf(display.get(), DefaultRootWindow(display.get()), "_GTK_WORKAREAS_D0");
    std::vector<SDL_Rect> areas;
    for (std::size_t i = 0; i + 4 <= numbers.size(); i += 4)
        areas.push_back(
            {int(numbers[i]), int(numbers[i + 1]), int(numbers[i + 2]), int(numbers[i + 3])});
    return areas;
}

}  // namespace

SDL_Rect Window::WorkArea() {
    SDL_Rect screen{}, ofAll{};
    SDL_GetDisplayBounds(0, &screen);
    std::vector<SDL_Rect> areas = WorkAreas();
    // Beside a screen of a higher scale, GNOME's are larger than they are said to be.
    for (const SDL_Rect& area : areas) {
        const SDL_Point begin{area.x, area.y};
        if (SDL_PointInRect(&begin, &screen)) SDL_UnionRect(&area, &screen, &screen);
    }
    if (SDL_GetDisplayUsableBounds(0, &ofAll) == 0) areas.push_back(ofAll);
    // Others lie on another screen, or are left from another scale.
    const auto isOfScreen = [&](const SDL_Rect& area) {
        SDL_Rect shared;
        return SDL_IntersectRect(&area, &screen, &shared) && SDL_RectEquals(&area, &shared) &&
               area.w >= screen.w * 3 / 4 && area.h >= screen.h * 3 / 4;
    };
    const auto area = std::ranges::find_if(areas, isOfScreen);
    return area == areas.end() ? screen : *area;
}

bool Window::HasDriver() const {
    ::Display* const display = DesktopsOwn(_window).display;
    if (!display) return false;
    // Of a driver that can't be loaded the screen tells by errors, which would end the process.
    const XErrorHandler usual = XSetErrorHandler([](::Display*, XErrorEvent*) { return 0; });
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 4);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 1);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
    SDL_Window* window = SDL_CreateWindow("", 0, 0, 1, 1, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN);
    const SDL_GLContext context = window ? SDL_GL_CreateContext(window) : nullptr;
    if (context) SDL_GL_DeleteContext(context);
    if (window) SDL_DestroyWindow(window);
    XSync(display, False);
    XSetErrorHandler(usual);
    return context;
}

void* Window::Handle() const {
    return reinterpret_cast<void*>(DesktopsOwn(_window).window);
}

bool Window::IsMinimised() const {
    const auto own = DesktopsOwn(_window);
    if (!own.display) return false;
    const Atom hidden = XInternAtom(own.display, "_NET_WM_STATE_HIDDEN", False);
    const auto states = PropertyOf(own.display, own.window, "_NET_WM_STATE");
    return std::ranges::find(states, hidden) != states.end();
}

void Window::AllowScreenSaver(bool isAllowed) {
    if (isAllowed == (SDL_IsScreenSaverEnabled() == SDL_TRUE)) return;
    isAllowed ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver();
    // Where no service of the desktop holds it off, SDL has the screen's server do so, and never
    // takes that back.
    ::Display* const display = DesktopsOwn(_window).display;
    if (isAllowed && display) XScreenSaverSuspend(display, False);
}

}  // namespace Engine
