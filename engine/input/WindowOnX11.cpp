// What SDL doesn't tell of the window: the screen's server does.

#include <SDL.h>
#include <SDL_syswm.h>
#undef None  // a word that X11 takes from everybody

#include <algorithm>
#include <cstdlib>
#include <memory>

#include "engine/input/Window.h"
#include "engine/scene/Application.h"

namespace Engine {
namespace {

// When the desktop ends, several threads hear of it. If each ended the process in the usual way,
// they would wait for each other for ever, and the next game for them.
[[maybe_unused]] const bool endsWithDesktop = Application::AddStartHook(
    StartPhase::Window, "End of the desktop",
    [] { XSetIOErrorHandler([](::Display*) -> int { std::_Exit(EXIT_FAILURE); }); });

}  // namespace

bool Window::HasDriver() const {
    SDL_SysWMinfo info;
    SDL_VERSION(&info.version);
    if (!SDL_GetWindowWMInfo(_window, &info)) return false;
    // Of a driver that can't be loaded the screen tells by errors, which would end the process.
    const XErrorHandler usual = XSetErrorHandler([](::Display*, XErrorEvent*) { return 0; });
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 4);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 1);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
    SDL_Window* window = SDL_CreateWindow("", 0, 0, 1, 1, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN);
    const SDL_GLContext context = window ? SDL_GL_CreateContext(window) : nullptr;
    if (context) SDL_GL_DeleteContext(context);
    if (window) SDL_DestroyWindow(window);
    XSync(info.info.x11.display, False);
    XSetErrorHandler(usual);
    return context;
}

void* Window::Handle() const {
    SDL_SysWMinfo info;
    SDL_VERSION(&info.version);
    if (!SDL_GetWindowWMInfo(_window, &info) || info.subsystem != SDL_SYSWM_X11) return nullptr;
    return reinterpret_cast<void*>(info.info.x11.window);
}

bool Window::IsMinimised() const {
    SDL_SysWMinfo info;
    SDL_VERSION(&info.version);
    if (!SDL_GetWindowWMInfo(_window, &info)) return false;
    ::Display* const display = info.info.x11.display;
    const Atom hidden = XInternAtom(display, "_NET_WM_STATE_HIDDEN", False);
    Atom type = 0;
    int bits = 0;
    unsigned long count = 0, rest = 0;
    unsigned char* data = nullptr;
    XGetWindowProperty(display, info.info.x11.window, XInternAtom(display, "_NET_WM_STATE", False),
                       0, 64, False, AnyPropertyType, &type, &bits, &count, &rest, &data);
    const std::unique_ptr<unsigned char, decltype(&XFree)> owner(data, &XFree);
    const Atom* const states = reinterpret_cast<const Atom*>(data);
    return std::find(states, states + count, hidden) != states + count;
}

}  // namespace Engine
