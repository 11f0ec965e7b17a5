// Reports what the window hears of fingers, mouse and keys.

#include <SDL.h>

#include <algorithm>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/input/Gamepad.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Mouse.h"
#include "engine/input/Screen.h"
#include "engine/input/Touches.h"
#include "engine/input/Window.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {
namespace {

// A second finger for those who have only a mouse: it mirrors the mouse while a control key is
// down.
constexpr int MirroredFinger = 1000;

// Letters are missing here because KeyOf computes them. Paste and SelectAll are no keys of their
// own: Hear raises them for shortcuts.
constexpr std::pair<SDL_Keycode, Key> KnownKeys[] = {
    {SDLK_BACKSPACE, Key::Backspace},
    {SDLK_DELETE, Key::Delete},
    {SDLK_LEFT, Key::Left},
    {SDLK_RIGHT, Key::Right},
    {SDLK_HOME, Key::Home},
    {SDLK_END, Key::End},
    {SDLK_RETURN, Key::Enter},
    {SDLK_KP_ENTER, Key::Enter},
    {SDLK_ESCAPE, Key::Escape},
    {SDLK_TAB, Key::Tab},
    {SDLK_UP, Key::Up},
    {SDLK_DOWN, Key::Down},
    {SDLK_SPACE, Key::Space},
    {SDLK_LSHIFT, Key::LeftShift},
    {SDLK_RSHIFT, Key::RightShift},
    {SDLK_LALT, Key::LeftAlt},
    {SDLK_EQUALS, Key::Equals},
    {SDLK_MINUS, Key::Minus},
    {SDLK_F2, Key::F2},
    {SDLK_F3, Key::F3},
    {SDLK_KP_2, Key::Keypad2},
    {SDLK_KP_8, Key::Keypad8},
};

// Where letters are Cyrillic, Greek or Arabic, keys count as those of a Latin keyboard, as they do
// on the whole desktop.
SDL_Keycode LatinOf(const SDL_Keysym& key) {
    // SDL sets the mask bit in codes of keys that write no character, such as arrows; those are
    // large numbers too, but must stay as they are.
    const bool isForeign = key.sym > 0x7f && !(key.sym & SDLK_SCANCODE_MASK);
    const bool isLetter = key.scancode >= SDL_SCANCODE_A && key.scancode <= SDL_SCANCODE_Z;
    // The place on the keyboard decides: a Cyrillic letter on the key of the Latin A becomes
    // SDLK_a. A Latin layout keeps its own letters, wherever they lie.
    return isForeign && isLetter ? SDLK_a + (key.scancode - SDL_SCANCODE_A) : key.sym;
}

std::optional<Key> KeyOf(const SDL_Keysym& pressed) {
    const SDL_Keycode code = LatinOf(pressed);
    // Needs A to Z to stay together and in order in Key: SDLK_c is 2 after SDLK_a and so gives
    // Key::A + 2, which is Key::C.
    if (code >= SDLK_a && code <= SDLK_z)
        return static_cast<Key>(static_cast<int>(Key::A) + (code - SDLK_a));
    for (const auto& [known, key] : KnownKeys)
        if (known == code) return key;
    return std::nullopt;
}

constexpr std::pair<int, PadButton> PadButtons[] = {
    {SDL_CONTROLLER_BUTTON_A, PadButton::South},
    {SDL_CONTROLLER_BUTTON_B, PadButton::East},
    {SDL_CONTROLLER_BUTTON_X, PadButton::West},
    {SDL_CONTROLLER_BUTTON_Y, PadButton::North},
    {SDL_CONTROLLER_BUTTON_BACK, PadButton::Back},
    {SDL_CONTROLLER_BUTTON_START, PadButton::Start},
    {SDL_CONTROLLER_BUTTON_LEFTSTICK, PadButton::LeftStick},
    {SDL_CONTROLLER_BUTTON_RIGHTSTICK, PadButton::RightStick},
    {SDL_CONTROLLER_BUTTON_LEFTSHOULDER, PadButton::LeftShoulder},
    {SDL_CONTROLLER_BUTTON_RIGHTSHOULDER, PadButton::RightShoulder},
    {SDL_CONTROLLER_BUTTON_DPAD_UP, PadButton::Up},
    {SDL_CONTROLLER_BUTTON_DPAD_DOWN, PadButton::Down},
    {SDL_CONTROLLER_BUTTON_DPAD_LEFT, PadButton::Left},
    {SDL_CONTROLLER_BUTTON_DPAD_RIGHT, PadButton::Right},
};

constexpr std::pair<int, PadAxis> PadAxes[] = {
    {SDL_CONTROLLER_AXIS_LEFTX, PadAxis::LeftX},
    {SDL_CONTROLLER_AXIS_LEFTY, PadAxis::LeftY},
    {SDL_CONTROLLER_AXIS_RIGHTX, PadAxis::RightX},
    {SDL_CONTROLLER_AXIS_RIGHTY, PadAxis::RightY},
    {SDL_CONTROLLER_AXIS_TRIGGERLEFT, PadAxis::LeftTrigger},
    {SDL_CONTROLLER_AXIS_TRIGGERRIGHT, PadAxis::RightTrigger},
};

// Gives nothing for a button or axis that the list lacks, and HearGamepad then ignores the event.
template <class To, std::size_t Count>
std::optional<To> Find(const std::pair<int, To> (&list)[Count], int wanted) {
    for (const auto& [known, meaning] : list)
        if (known == wanted) return meaning;
    return std::nullopt;
}

void HearGamepad(const SDL_Event& event) {
    if (event.type == SDL_CONTROLLERAXISMOTION) {
        const std::optional<PadAxis> axis = Find(PadAxes, event.caxis.axis);
        if (!axis) return;
        // SDL counts a stick's Y downwards; turned round, pushing it up is positive, like the
        // other directions up in the engine.
        const bool isDownwards = axis == PadAxis::LeftY || axis == PadAxis::RightY;
        // A full push of 32767 becomes 1, and half of it about 0.5.
        const float value = static_cast<float>(event.caxis.value) / SDL_JOYSTICK_AXIS_MAX;
        Gamepad::Move(*axis, isDownwards ? -value : value);
    } else if (const std::optional<PadButton> button = Find(PadButtons, event.cbutton.button)) {
        event.type == SDL_CONTROLLERBUTTONDOWN ? Gamepad::Press(*button)
                                               : Gamepad::Release(*button);
    }
}

// The window counts from its top left.
Vector2 FromWindow(int x, int y) {
    // In a window 960 high, y = 0 at the top becomes 960, and y = 900 becomes 60.
    return {static_cast<float>(x), Screen::Size().Y - static_cast<float>(y)};
}
Vector2 OfFinger(const SDL_TouchFingerEvent& finger) {
    // SDL gives a finger's place as a share of the window, from 0 to 1: (0.25, 0.25) in 540 by 960
    // is (135, 720).
    return Vector2{finger.x, 1 - finger.y} * Screen::Size();
}
Vector2 Mirrored(Vector2 position) {
    // Mirrors through the middle of the screen, so that two fingers can pinch and turn: (100, 200)
    // in 540 by 960 becomes (440, 760).
    return Screen::Size() - position;
}

void HearMouse(const SDL_Event& event) {
    if (event.type == SDL_MOUSEMOTION) {
        const Vector2 position = FromWindow(event.motion.x, event.motion.y);
        // Takes SDL's relative way and not the difference of positions, since a locked cursor
        // stays in place while the mouse still moves.
        Mouse::Move({float(event.motion.xrel), -float(event.motion.yrel)});
        Touches::Move(Touches::Mouse, position);
        // Needs no look at the button or the control key: Touches ignores moves of a finger that
        // is not pressed.
        Touches::Move(MirroredFinger, Mirrored(position));
        return;
    }
    if (event.button.button != SDL_BUTTON_LEFT) return;
    const Vector2 position = FromWindow(event.button.x, event.button.y);
    if (event.type == SDL_MOUSEBUTTONDOWN) {
        Touches::Press(Touches::Mouse, position);
        // The control key matters only at the press; the second finger then stays until the button
        // goes up.
        if (SDL_GetModState() & KMOD_CTRL) Touches::Press(MirroredFinger, Mirrored(position));
    } else {
        Touches::Release(Touches::Mouse);
        Touches::Release(MirroredFinger);
    }
}

// What a key has ended of a composed text comes after that key, and after the key's own letter:
// here it comes first.
std::vector<SDL_Event> TakeTexts(const std::string& composed) {
    // Fetches what the system has ready, so that texts belonging to this key are in the queue.
    // Only the two kinds of text events are taken out below; others keep their place.
    SDL_PumpEvents();
    std::vector<SDL_Event> texts;
    for (SDL_Event text;
         SDL_PeepEvents(&text, 1, SDL_GETEVENT, SDL_TEXTEDITING, SDL_TEXTINPUT) > 0;)
        texts.push_back(text);
    const auto ended = std::ranges::find_if(texts, [&](const SDL_Event& text) {
        return text.type == SDL_TEXTINPUT && composed.starts_with(text.text.text);
    });
    // Only the ending text moves, the rest keep their order: with "ab" composed, the texts "x" and
    // "ab" become "ab" and "x".
    if (ended != texts.end()) std::rotate(texts.begin(), ended, ended + 1);
    return texts;
}

void Hear(const SDL_Event& event) {
    static bool isShortcut = false;  // its letter comes as text, too, unless it is Latin
    static std::string composed;     // by an input method
    static bool isKept = false;      // typed already, as the player has turned to another window
    switch (event.type) {
        // Motion and button events hold the mouse's id at the same place, so one check through
        // event.button serves all three.
        case SDL_MOUSEMOTION:
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            // A finger's events come a second time as those of a mouse.
            if (event.button.which != SDL_TOUCH_MOUSEID) HearMouse(event);
            break;
        case SDL_MOUSEWHEEL: {
            int x = 0, y = 0;
            SDL_GetMouseState(&x, &y);
            Mouse::WheelTurned().Raise(FromWindow(x, y),
                                       {event.wheel.preciseX, event.wheel.preciseY});
            break;
        }
        case SDL_FINGERDOWN:
            // Moved up by 1, since id 0 belongs to the mouse: SDL's finger 0 is touch 1.
            Touches::Press(static_cast<int>(event.tfinger.fingerId) + 1, OfFinger(event.tfinger));
            break;
        case SDL_FINGERMOTION:
            Touches::Move(static_cast<int>(event.tfinger.fingerId) + 1, OfFinger(event.tfinger));
            break;
        case SDL_FINGERUP:
            Touches::Release(static_cast<int>(event.tfinger.fingerId) + 1);
            break;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) {
                // Whatever goes up while another window has the focus may not be reported here,
                // and would otherwise seem held on return.
                Touches::ReleaseAll();
                Keyboard::ReleaseAll();
                Gamepad::LetGo();
                // Some input methods drop it now, others hand it over once more.
                isKept = !composed.empty();
                // Turning away in the middle of a syllable keeps it as typed. From then on isKept
                // holds back texts, so that it is not written twice, until the focus returns.
                if (isKept) Keyboard::Typed().Raise(std::exchange(composed, {}));
            }
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) isKept = false;
            break;
        case SDL_TEXTINPUT:
            composed.clear();
            // The composed text is forgotten even if this one is not passed on, since either way
            // the composition is over.
            if (!isShortcut && !isKept) Keyboard::Typed().Raise(event.text.text);
            break;
        case SDL_TEXTEDITING:
            // A start of 0 begins the text anew, and a later start appends. An empty edit at 0
            // thus leaves composed empty and tells listeners so.
            if (event.edit.start == 0) composed.clear();  // a long one comes in pieces
            composed += event.edit.text;
            Keyboard::Composed().Raise(composed);
            break;
        case SDL_KEYDOWN:
            // This key may end the composition, so its texts are heard before the key itself:
            // Enter, for example, then comes after the syllable it completes. A shortcut left from
            // an earlier key would swallow them, hence the reset first.
            if (!composed.empty()) {
                isShortcut = false;
                for (const SDL_Event& text : TakeTexts(composed))
                    Hear(text);
            }
            // Set only after the texts above, and it stays until the next key goes down or up, so
            // that the letter of Ctrl+V is not typed.
            isShortcut = event.key.keysym.mod & KMOD_CTRL;
            if (isShortcut && LatinOf(event.key.keysym) == SDLK_v)
                Keyboard::Pressed().Raise(Key::Paste);
            if (isShortcut && LatinOf(event.key.keysym) == SDLK_a)
                Keyboard::Pressed().Raise(Key::SelectAll);
            // A shortcut's letter is reported as a key as well: Ctrl+V raises Paste and then V.
            // Repeats of a held key also pass here, and each raises Pressed again.
            if (const std::optional<Key> key = KeyOf(event.key.keysym)) {
                Keyboard::Pressed().Raise(*key);
                Keyboard::Press(*key);
            }
            break;
        case SDL_KEYUP:
            isShortcut = false;
            if (const std::optional<Key> key = KeyOf(event.key.keysym)) Keyboard::Release(*key);
            break;
        case SDL_CONTROLLERDEVICEADDED:
            // SDL sends buttons and axes only of gamepads that are open. Here `which` is an index
            // among the devices, but on removal an instance id, so closing has to look the gamepad
            // up.
            SDL_GameControllerOpen(event.cdevice.which);
            break;
        case SDL_CONTROLLERDEVICEREMOVED:
            SDL_GameControllerClose(SDL_GameControllerFromInstanceID(event.cdevice.which));
            // A gamepad that is gone reports no release of what was held on it.
            Gamepad::LetGo();
            break;
        case SDL_CONTROLLERAXISMOTION:
        case SDL_CONTROLLERBUTTONDOWN:
        case SDL_CONTROLLERBUTTONUP:
            HearGamepad(event);
            break;
    }
}

// Runs each frame but calls SDL only when the wish has changed. Without a window it leaves
// `applied` alone, so the wish is still carried out once there is one.
void LockCursor() {
    static CursorLock applied = CursorLock::None;
    if (!Window::Main() || applied == Mouse::Lock()) return;
    applied = Mouse::Lock();
    // Both modes are set at every change, so going from Locked to Confined ends the one as it
    // starts the other.
    SDL_SetRelativeMouseMode(applied == CursorLock::Locked ? SDL_TRUE : SDL_FALSE);
    SDL_SetWindowMouseGrab(SDL_GetMouseFocus(),
                           applied == CursorLock::Confined ? SDL_TRUE : SDL_FALSE);
}

[[maybe_unused]] const bool locks = AddToFrame(FramePhase::Input, {"Cursor", &LockCursor}, -90);
[[maybe_unused]] const bool hears =
    Application::AddStartHook(StartPhase::Input, "Input of the window", [] {
        static Subscription subscription;
        // Drops the subscription of an earlier start before adding a new one, so that no event is
        // heard twice.
        subscription.Remove();
        subscription = Window::Events().Add(&Hear);
    });

}  // namespace
}  // namespace Engine
