// Steps by which a script uses the interface as a finger would.

#include <fmt/format.h>

#include <cmath>
#include <optional>
#include <vector>

#include "engine/base/Angle.h"
#include "engine/base/Error.h"
#include "engine/base/Join.h"
#include "engine/base/Reflection.h"
#include "engine/base/Waits.h"
#include "engine/input/Accelerometer.h"
#include "engine/input/Gamepad.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Mouse.h"
#include "engine/input/Touches.h"
#include "engine/scene/Script.h"
#include "engine/ui/Aim.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

namespace Engine {
namespace {

// All steps share this finger, so "release" can lift what "press" put down in an earlier step.
constexpr int ScriptFinger = 900;
constexpr int DragFrames = 12;
constexpr double LongestWait = 20;  // seconds for what covers it to go away

/// Whoever would hear a tap there, hears it already.
bool IsHeard(const Aim& aim) {
    // Met is used unchecked, so it must be set; Reach asks for IsReached first. Where no button is
    // above, nothing has to be waited for.
    const auto* const button = aim.Met->GetObject().GetAbove<Button>();
    return !button || button->HearsPress(Time::RealTime());
}

std::string Obstacle(const Object& object, const Aim& aim) {
    return fmt::format("{} at {:.0f}, {:.0f} can't be touched: there is {}", object.Path(),
                       aim.Place.X, aim.Place.Y,
                       aim.Met ? aim.Met->GetObject().Path() : "nothing that takes touches");
}

// The middle of an object, once it stands still and a finger reaches it there.
Task<Vector2> Reach(std::string path) {
    std::optional<Patience> patience;  // since it is there
    std::optional<Vector2> before;
    while (true) {
        // Looked up again in each round, as the object may be gone or replaced after a frame.
        Object* object = co_await Script::Find(path);
        if (!patience) patience.emplace(LongestWait);
        const Aim aim(*object);
        // Compares with the place of the round before and allows less than a pixel of movement.
        // The first round has nothing to compare with, so at least one frame passes before a place
        // is returned.
        const bool isStill = before && (*before - aim.Place).Length() < 1;
        if (aim.IsReached && isStill && IsHeard(aim)) co_return aim.Place;
        before = aim.Place;
        // Checked after the attempt, so an object that is ready on the last look still counts.
        if (patience->HasEnded()) throw Error(Obstacle(*object, aim));
        co_await NextFrame();
    }
}

Task<> TapAt(Vector2 place) {
    Touches::Press(ScriptFinger, place);
    // Touches become events frame by frame, so the press gets frames of its own before the
    // release. The frames after the release give the tap time to take effect before the next step.
    co_await NextFrame();
    co_await NextFrame();
    Touches::Release(ScriptFinger);
    co_await NextFrame();
    co_await NextFrame();
}

Task<> Tap(Script::Words words) {
    co_await TapAt(co_await Reach(words.at(0)));
}

// As a thumb does that bounces, or that wasn't sure of the first time.
Task<> TapTwice(Script::Words words) {
    constexpr double Between = 0.25;  // seconds from press to press
    const Vector2 place = co_await Reach(words.at(0));
    // Counted from before the first tap, so the frames that TapAt waits are part of the quarter
    // second. If they take longer, the second tap follows at once.
    const double second = Time::RealTime() + Between;
    co_await TapAt(place);
    while (Time::RealTime() < second)
        co_await NextFrame();
    // The place isn't looked up again, so this tap meets whatever lies there now.
    co_await TapAt(place);
}

// For what only some ends of a race bring.
Task<> TapIfThere(Script::Words words) {
    try {
        // Only the search is inside the try: a missing object ends the step quietly, while an
        // object that is there but can't be tapped still fails it.
        co_await Script::Find(words.at(0));
    } catch (const Error&) {
        co_return;
    }
    co_await Tap(std::move(words));
}

/// It is there, and nothing lies over it.
bool CanBeTouched(const std::string& path) {
    const Object* const object = Script::FindNow(path);
    // Looks once, without waiting, and asks for a rectangle before aiming. Unlike Reach it doesn't
    // ask whether the object stands still.
    return object && object->Get<RectTransform>() && Aim(*object).IsReached;
}

std::string WhyNot(const std::string& path) {
    const Object* const object = Script::FindNow(path);
    // The same conditions as in CanBeTouched, so Aim is used only on an object with a rectangle.
    if (!object || !object->Get<RectTransform>()) return fmt::format("there is no active {}", path);
    return Obstacle(*object, Aim(*object));
}

// For results, help and offers that come in any order, or not at all.
Task<> TapUntil(Script::Words words) {
    constexpr auto BetweenLooks = std::chrono::milliseconds(200);
    Patience patience(Script::ReadSeconds(words.at(1)));
    // Reading words.at(1) above throws when there are fewer than two words, so the start of this
    // range is valid. With exactly two there are no buttons, and the step just waits.
    const std::vector<std::string> buttons(words.begin() + 2, words.end());
    while (!CanBeTouched(words[0])) {
        co_await Delay(BetweenLooks);
        // Running taps aren't cut short, so the step can last longer than its time. A target that
        // can be touched from the start ends it without a tap.
        if (patience.HasEnded()) throw Error(WhyNot(words[0]));
        for (const std::string& button : buttons)
            if (CanBeTouched(button)) co_await FailureOf(Tap({button}));  // or it closes
    }
}

Task<> Press(Script::Words words) {
    // The finger goes down only after Reach has returned, and stays down when the step ends.
    Touches::Press(ScriptFinger, co_await Reach(words.at(0)));
    co_await NextFrame();
}

Task<> Release(Script::Words) {
    Touches::Release(ScriptFinger);
    co_await NextFrame();
    co_await NextFrame();
}

Task<> Hold(Script::Words words) {
    const Vector2 place = co_await Reach(words.at(0));
    Touches::Press(ScriptFinger, place);
    co_await NextFrame();
    // The movement needs both numbers. They are pixels here, whereas Drag takes units.
    if (words.size() > 3)
        Touches::Move(ScriptFinger, place + Vector2{std::stof(words[2]), std::stof(words[3])});
    co_await Script::Delay(std::stod(words.at(1)));
    co_await Release({});
}

Task<> Drag(Script::Words words) {
    const Vector2 place = co_await Reach(words.at(0));
    // Two words mean a target, and the way leads to its middle as found now, without waiting for
    // it to stand still. Otherwise the two numbers are units: 200 of them at 0.5 pixels per unit
    // are a way of 100 pixels.
    const Vector2 way =
        words.size() == 2
            ? Aim(*co_await Script::Find(words[1])).Place - place
            : Vector2{std::stof(words.at(1)), std::stof(words.at(2))} * Canvas::PixelsPerUnit();
    Touches::Press(ScriptFinger, place);
    // Each frame goes a twelfth of the way, so i = 3 stands at a quarter and i = 12 exactly at the
    // end. Waiting before each move gives the press a frame of its own.
    for (int i = 1; i <= DragFrames; ++i) {
        co_await NextFrame();
        Touches::Move(ScriptFinger, place + way * (static_cast<float>(i) / DragFrames));
    }
    // The last place gets a frame before the finger lifts there.
    co_await NextFrame();
    Touches::Release(ScriptFinger);
    co_await NextFrame();
    co_await NextFrame();
}

Task<> Type(Script::Words words) {
    Keyboard::Typed().Raise(words.at(0));
    co_await NextFrame();
}

Key ReadKey(const std::string& name) {
    const auto key = ParseEnum<Key>(name);
    if (!key) throw Error(fmt::format("there is no key \"{}\"", name));
    return *key;
}

Task<> PressKey(Script::Words words) {
    // Raises only the event of a key press; which keys are held stays as it is, unlike in
    // HoldKeys.
    Keyboard::Pressed().Raise(ReadKey(words.at(0)));
    co_await NextFrame();
}

Task<> HoldKeys(Script::Words words) {
    std::vector<Key> keys;
    // All names are read before any key changes, so an unknown one fails the step and leaves the
    // held keys alone. Without names the step just releases everything.
    for (const std::string& word : words)
        keys.push_back(ReadKey(word));
    Keyboard::ReleaseAll();
    for (const Key key : keys)
        Keyboard::Press(key);
    co_await NextFrame();
    co_await NextFrame();
}

// "LeftX=0.5" pushes a stick, "North" presses a button.
Task<> HoldGamepad(Script::Words words) {
    Gamepad::LetGo();
    for (const std::string& word : words) {
        const std::size_t equals = word.find('=');
        // The part before "=" is tried as an axis and the whole word as a button. "LeftX=0.5" is
        // thus an axis moved to 0.5. "North" has no "=", so substr takes all of it, and it matches
        // as a button.
        const auto axis = ParseEnum<PadAxis>(word.substr(0, equals));
        const auto button = ParseEnum<PadButton>(word);
        if (!axis && !button) throw Error(fmt::format("a gamepad has no \"{}\"", word));
        if (button) Gamepad::Press(*button);
        if (axis) Gamepad::Move(*axis, std::stof(word.substr(equals + 1)));
    }
    co_await NextFrame();
    co_await NextFrame();
}

Task<> MoveMouse(Script::Words words) {
    Mouse::Move({std::stof(words.at(0)), std::stof(words.at(1))});
    co_await NextFrame();
    co_await NextFrame();
}

Task<> Tilt(Script::Words words) {
    const float angle = std::stof(words.at(0)) * RadiansPerDegree;
    // A vector of length 1 that points down when upright: 0 degrees gives {0, -1, 0}, 30 degrees
    // about {0.5, -0.87, 0}, and 90 degrees {1, 0, 0}.
    Accelerometer::Report({std::sin(angle), -std::cos(angle), 0});
    co_await NextFrame();
}

// Initialising this constant adds the steps. Each is added only if the one before returned true,
// because && stops at the first false.
[[maybe_unused]] const bool areAdded =
    Script::AddStep("tap", "tap OBJECT", &Tap) &&
    Script::AddStep("tap-twice",
                    "tap-twice OBJECT (a quarter of a second apart, whatever lies there by then)",
                    &TapTwice) &&
    Script::AddStep("tap-if-there", "tap-if-there OBJECT (after the usual wait for it)",
                    &TapIfThere) &&
    Script::AddStep("tap-until",
                    "tap-until OBJECT TIME BUTTON ... (those that are there, until it can be "
                    "touched)",
                    &TapUntil) &&
    Script::AddStep("hold", "hold OBJECT SECONDS [RIGHT UP] (drawn so many pixels, as a stick is)",
                    &Hold) &&
    Script::AddStep("press", "press OBJECT (until release)", &Press) &&
    Script::AddStep("release", "release", &Release) &&
    Script::AddStep(
        "drag",
        "drag OBJECT TARGET|RIGHT UP (onto another object, or so many units, of which a "
        "screen is 1080 wide)",
        &Drag) &&
    Script::AddStep("type", "type TEXT", &Type) &&
    Script::AddStep("key", "key NAME (Enter, Backspace, ...; types it once)", &PressKey) &&
    Script::AddStep("keys", "keys [NAME ...] (holds these and no others: keys Up Left)",
                    &HoldKeys) &&
    Script::AddStep("pad", "pad [NAME ...] (holds these of a gamepad: pad North LeftX=-0.5)",
                    &HoldGamepad) &&
    Script::AddStep("mouse", "mouse RIGHT UP (moves it, in pixels)", &MoveMouse) &&
    Script::AddStep("tilt", "tilt DEGREES (the phone, to the right)", &Tilt);

}  // namespace
}  // namespace Engine
