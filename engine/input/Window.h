#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>

#include "engine/base/Signal.h"

union SDL_Event;
struct SDL_Rect;
struct SDL_Window;

namespace Engine {

/// The game's window, portrait.
class Window {
public:
    struct Options {
        std::string Title;
        int Width;
        int Height;
        bool FitsScreen = false;  // then only the shape is as said
        std::filesystem::path Icon = {};
    };

    /// None where there is no screen, which is no error: the game then runs unseen. Nobody sees the
    /// window before `Show`.
    static std::unique_ptr<Window> Open(const Options& options);
    /// The running game's own; none when it runs unseen.
    static Window* Main();
    /// What happens to the main window, once a frame and before anything else looks at the input.
    static Signal<const SDL_Event&>& Events();
    /// What the desktop's bars leave of the first screen, as far as the desktop tells.
    static SDL_Rect WorkArea();
    ~Window();

    void Show();
    /// Whether anything can be drawn into it: the drawing library would end the process.
    bool HasDriver() const;
    /// The system's own, for the renderer.
    void* Handle() const;
    /// In pixels.
    int Width() const;
    int Height() const;
    /// Not while it is minimised, nor, as some desktops have it, while another workspace is shown.
    bool IsOnScreen() const;
    /// By the player himself.
    bool IsMinimised() const;
    /// Otherwise neither it nor the computer's sleep comes: a race may only be watched.
    void AllowScreenSaver(bool isAllowed);

    /// Gives every event since the last call, in order.
    void ReadEvents(const std::function<void(const SDL_Event&)>& take);
    /// The player has closed it.
    bool IsClosed() const { return _isClosed; }

private:
    explicit Window(SDL_Window* window) : _window(window) {}

    SDL_Window* _window;
    bool _isClosed = false;
};

}  // namespace Engine
