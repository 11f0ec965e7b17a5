// A step by which a script plays like a small child.

#include <algorithm>
#include <optional>

#include "engine/base/Random.h"
#include "engine/base/Waits.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Screen.h"
#include "engine/input/Touches.h"
#include "engine/scene/Script.h"
#include "engine/ui/Canvas.h"

namespace Engine {
namespace {

// Ids run from 910 to 919 at most, clear of the 900 that the steps in ScriptSteps.cpp press with.
constexpr int FirstFinger = 910;
constexpr int MostFingers = 10;
constexpr int LongestPress = 20;   // frames
constexpr int LongestPause = 10;   // frames
constexpr float FastestMove = 60;  // pixels a frame
constexpr int Attempts = 50;       // in a frame, to meet something
constexpr std::string_view Anything = "anything";

/// Presses anywhere on or below an object, or just anywhere, holds or draws, and lets go.
class Finger {
public:
    Finger(int id, Random& random) : _id(id), _random(random) {}

    void Move(const Object* object) {
        // The count starts at 0, so a new finger presses on its first call. When Press meets
        // nothing the count stays below 1, and the next frame tries again.
        if (--_framesLeft > 0) {
            if (!_isDown) return;
            _place += _movement;
            return Touches::Move(_id, _place);
        }
        _isDown ? Release() : Press(object);
    }
    void Release() {
        // Only a finger that is down reports a release, so Release may also be called on one that
        // is resting, as the end of Fumble does.
        if (std::exchange(_isDown, false)) Touches::Release(_id);
        _framesLeft = _random.Integer(1, LongestPause);
    }

private:
    void Press(const Object* object) {
        const Vector2 size = Screen::Size();
        for (int i = 0; i < Attempts; ++i) {
            _place = {_random.Float(0, size.X), _random.Float(0, size.Y)};
            const Graphic* met = Canvas::HitTest(_place);
            if (!met) continue;
            // The object itself and whatever is below it count as met; a null object accepts any
            // graphic.
            if (object && &met->GetObject() != object && !met->GetObject().IsBelow(*object))
                continue;
            Touches::Press(_id, _place);
            _isDown = true;
            // At least 2, because Move counts down first: a press of 2 moves once in the next
            // frame and lets go in the one after.
            _framesLeft = _random.Integer(2, LongestPress);
            const bool draws = _random.Integer(0, 3) == 0;
            // Without drawing the range is 0 to 0, so the finger holds still although Move goes on
            // reporting its place.
            const float speed = draws ? FastestMove : 0;
            _movement = {_random.Float(-speed, speed), _random.Float(-speed, speed)};
            return;
        }
    }

    int _id;
    Random& _random;
    Vector2 _place;
    Vector2 _movement;
    int _framesLeft = 0;
    bool _isDown = false;
};

/// Holds some key for a while, then another one.
class RandomKey {
public:
    explicit RandomKey(Random& random) : _random(random) {}

    void Move() {
        if (--_framesLeft > 0) return;
        // Letting go first means that one RandomKey never holds two keys at once.
        Release();
        _framesLeft = _random.Integer(2, LongestPress);
        _held = static_cast<Key>(_random.Integer(0, static_cast<int>(Key::Z) + 1));
        // The event tells listeners of one key press, while Press below marks the key as held.
        Keyboard::Pressed().Raise(*_held);
        Keyboard::Press(*_held);
    }
    void Release() {
        if (_held) Keyboard::Release(*_held);
        _held = std::nullopt;
    }

private:
    Random& _random;
    std::optional<Key> _held;
    int _framesLeft = 0;
};

Task<> Fumble(Script::Words words) {
    const double end = Time::RealTime() + std::stod(words.at(1));
    // Without the optional words one finger and no keys play. Larger numbers are cut to 10,
    // negative ones to 0.
    const int count = words.size() > 2 ? std::clamp(std::stoi(words[2]), 0, MostFingers) : 1;
    // Its own numbers: the game's are the same however it is touched.
    Random random(Random::Shared().Integer(0, 1 << 30));
    std::vector<Finger> fingers;
    for (int i = 0; i < count; ++i)
        fingers.emplace_back(FirstFinger + i, random);
    const int keyCount = words.size() > 3 ? std::clamp(std::stoi(words[3]), 0, MostFingers) : 0;
    // The vector is filled with copies of one RandomKey. They refer to the same generator, which
    // is declared before them and outlives them, so each draws its own next numbers.
    std::vector<RandomKey> keys(static_cast<std::size_t>(keyCount), RandomKey(random));
    while (Time::RealTime() < end) {
        // What is touched may close and open the object at any moment.
        const Object* object = words[0] == Anything ? nullptr : co_await Script::Find(words[0]);
        for (Finger& finger : fingers)
            finger.Move(object);
        for (RandomKey& key : keys)
            key.Move();
        co_await NextFrame();
    }
    // Whatever is still down when time runs out would otherwise stay pressed after the step.
    for (Finger& finger : fingers)
        finger.Release();
    for (RandomKey& key : keys)
        key.Release();
    co_await NextFrame();
    co_await NextFrame();
}

[[maybe_unused]] const bool areTouchesAdded = Script::AddStep(
    "fumble",
    "fumble OBJECT|anything SECONDS [FINGERS [KEYS]] (touches it at random, and presses keys)",
    &Fumble);

}  // namespace
}  // namespace Engine
