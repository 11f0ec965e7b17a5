/*
 * Plays the event sequences of an input method that composes Korean syllables and checks the text
 * that Keyboard reports. Some events are raised at once and others wait in SDL's queue, because
 * the result depends on which of them the engine has already seen.
 */
#include <SDL.h>

#include <cstring>

#include "engine/input/Keyboard.h"
#include "engine/input/Window.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

using WindowInputTest = EngineTest;

// SDL keeps these texts in small fixed arrays, so only a few characters fit. The type decides
// which member of the union is filled.
SDL_Event Text(SDL_EventType type, const char* text) {
    SDL_Event event{.type = type};
    std::strcpy(type == SDL_TEXTINPUT ? event.text.text : event.edit.text, text);
    return event;
}

TEST_F(WindowInputTest, AComposedSyllableIsTypedOnceAndBeforeTheKeyThatEndedIt) {
    SDL_InitSubSystem(SDL_INIT_EVENTS);
    std::string typed;
    Subscription hears = Keyboard::Typed().Add([&](const std::string& text) { typed += text; });
    const auto hear = [](const SDL_Event& event) { Window::Events().Raise(event); };

    hear(Text(SDL_TEXTEDITING, "한"));
    // Both texts wait in the queue, the space ahead of the syllable, when the key is raised. The
    // syllable must still be typed first, and each of them once.
    for (const char* text : {" ", "한"}) {
        SDL_Event event = Text(SDL_TEXTINPUT, text);
        SDL_PushEvent(&event);
    }
    hear({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_SPACE}}});
    EXPECT_EQ(typed, "한 ");

    // Some input methods hand it over when the player turns to another window, others don't.
    hear(Text(SDL_TEXTEDITING, "국"));
    // The unfinished syllable is typed although the focus is lost. When the input method then
    // delivers it as well, that copy must not be typed again, while the "!" after the return
    // counts as usual.
    hear({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST}});
    hear(Text(SDL_TEXTINPUT, "국"));
    hear({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_GAINED}});
    hear(Text(SDL_TEXTINPUT, "!"));
    EXPECT_EQ(typed, "한 국!");
    hears.Remove();
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
}

}  // namespace
}  // namespace Engine
