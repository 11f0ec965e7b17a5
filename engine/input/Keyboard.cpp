/*
 * Keeps which keys are held or went down, and the signals for keys and for text being typed or
 * composed. Keys pass through Presses, which BeginFrame moves on in the input phase. SetWriting
 * and SetCaret tell SDL when and where text is written, and do nothing without a main window.
 */
#include "engine/input/Keyboard.h"

#include <SDL.h>

#include "engine/input/Presses.h"
#include "engine/input/Screen.h"
#include "engine/input/Window.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {
namespace {

using Keys = Presses<Key, static_cast<std::size_t>(Key::Z) + 1>;

Keys& TheKeys() {
    static auto& keys = *new Keys();
    return keys;
}

[[maybe_unused]] const bool isKeyboardInFrame =
    AddToFrame(FramePhase::Input, {"Keyboard", &Keyboard::BeginFrame}, -10) &&
    Application::AddStartHook(StartPhase::Parts, "Keyboard", &Keyboard::Reset);

}  // namespace

Signal<const std::string&>& Keyboard::Typed() {
    static auto& signal = *new Signal<const std::string&>();
    return signal;
}

Signal<const std::string&>& Keyboard::Composed() {
    static auto& signal = *new Signal<const std::string&>();
    return signal;
}

void Keyboard::SetWriting(bool isWriting) {
    if (!Window::Main()) return;
    if (!isWriting) return SDL_StopTextInput();
    SDL_StartTextInput();
    // What an input method was left with the last time.
    SDL_PumpEvents();
    // Drops text events still in the queue, so old input doesn't land in the new field. The pump
    // before it fetches those that the system still holds.
    SDL_FlushEvents(SDL_TEXTEDITING, SDL_TEXTINPUT);
    // Whoever follows it hears that nothing of it is left.
    SDL_Event nothing{.edit = {.type = SDL_TEXTEDITING}};
    // All its other fields are zero, so it reports an empty composition.
    SDL_PushEvent(&nothing);
}

void Keyboard::SetCaret(Vector2 foot, Vector2 top) {
    static SDL_Rect told{};
    // SDL counts from the top edge, the screen here from the bottom: at a height of 1080, a top of
    // 620 and a foot of 600 give y 460 and height 20.
    const SDL_Rect caret{int(foot.X), int(Screen::Size().Y - top.Y), 1, int(top.Y - foot.Y)};
    // An unchanged caret is not sent again. Without a window it isn't remembered either, so it is
    // still sent once there is one.
    if (!Window::Main() || SDL_RectEquals(&caret, &told)) return;
    told = caret;
    SDL_SetTextInputRect(&told);
}

Signal<Key>& Keyboard::Pressed() {
    static auto& signal = *new Signal<Key>();
    return signal;
}

void Keyboard::Press(Key key) {
    TheKeys().Press(key);
}
void Keyboard::Release(Key key) {
    TheKeys().Release(key);
}
void Keyboard::ReleaseAll() {
    TheKeys().ReleaseAll();
}

bool Keyboard::IsHeld(Key key) {
    return TheKeys().IsHeld(key);
}
bool Keyboard::WentDown(Key key) {
    return TheKeys().WentDown(key);
}

void Keyboard::BeginFrame() {
    TheKeys().BeginFrame();
}
void Keyboard::Reset() {
    // Clears the keys alone; the signals keep their listeners.
    TheKeys() = {};
}

}  // namespace Engine
