/*
 * Passes text to and from the system's clipboard through SDL, or keeps it in a string of the
 * process while there is no main window.
 */
#include "engine/input/Clipboard.h"

#include <SDL.h>
#include <fmt/format.h>

#include <memory>

#include "engine/base/Log.h"
#include "engine/input/Window.h"

namespace Engine {
namespace {

std::string& OwnText() {
    static auto& text = *new std::string();
    return text;
}

}  // namespace

std::string Clipboard::Text() {
    if (!Window::Main()) return OwnText();
    // SDL hands over memory that the caller must release with SDL_free.
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), &SDL_free);
    return text ? text.get() : "";
}

void Clipboard::SetText(const std::string& text) {
    // Kept with a window as well, though Text reads it only without one.
    OwnText() = text;
    if (Window::Main() && SDL_SetClipboardText(text.c_str()) != 0)
        Log::Warning(fmt::format("The text can't be copied: {}", SDL_GetError()));
}

}  // namespace Engine
