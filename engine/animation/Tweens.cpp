/*
 * Keeps the list of running movements, advances them once a frame and offers ready-made ones for
 * objects. Most builders pass StartFrom a reader for the start value and a writer that places the
 * object for a given share of the way; ObjectWork holds the two, and Start reads the start value
 * and lists the work. From then on the frame's Advance drives it until it is over or a sequence
 * has taken it as a step. Finished works stay in the list until the next Advance, so whoever walks
 * it has to skip them or ask them something harmless.
 */
#include "engine/animation/Tweens.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <vector>

#include "engine/animation/AnimatedProperty.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {
namespace {

constexpr int TweensPlace = 0;  // before animators and scroll views

// The vector is never destroyed, so works still listed when the program exits do not run their
// destructors among statics that may already be gone.
std::vector<Share<TweenWork>>& Running() {
    static auto& running = *new std::vector<Share<TweenWork>>();
    return running;
}

void Advance() {
    std::vector<Share<TweenWork>>& running = Running();
    // What a callback starts waits for the next frame.
    const std::size_t count = running.size();
    // Walks by index because a callback may start a tween, and the push_back can move the vector's
    // storage. Works that became steps are skipped, since their sequence moves them and they would
    // otherwise advance twice.
    for (std::size_t i = 0; i < count; ++i)
        if (!running[i]->IsStep()) running[i]->Advance();
    // Removal waits until the walk is over, so that indexes stay valid while callbacks run.
    // Stopping a tween only marks it and leaves it in the list until here.
    std::erase_if(running,
                  [](const Share<TweenWork>& work) { return work->IsOver() || work->IsStep(); });
}

// Initialising this constant is what enters Advance into the frame; nothing else has to read it.
const bool runs = AddToFrame(FramePhase::Animation, {"Tweens", &Advance}, TweensPlace);

// The count is taken once, so movements that a callback starts for the same target are left alone.
// Each work is held by its own share, because the list may be reallocated during the call.
template <class Call>
void ForEachOf(const Referable& target, const Call& call) {
    const std::size_t count = Running().size();
    for (std::size_t i = 0; i < count; ++i) {
        const Share<TweenWork> work = Running()[i];
        if (!work->IsStep() && work->Target() == &target) call(*work);
    }
}

/// A movement of an object from how it stands.
template <class Value, class Read, class Write>
class ObjectWork final : public TweenWork {
public:
    ObjectWork(Object& object, float seconds, TweenOptions options, Read read, Write write)
        : TweenWork(object, seconds, std::move(options)),
          _object(object),
          _read(read),
          _write(write) {}

    // The start value is read once, when the tween starts, and all later values are computed from
    // it, so rounding does not add up from frame to frame.
    void Begin() override { _start = _read(_object); }

private:
    void Show(double, float way) override { _write(_object, _start, way); }

    Object& _object;  // there whenever this runs
    Value _start{};
    Read _read;
    Write _write;
};

/// `write` gets the object, its start value and the share of the way.
template <class Read, class Write>
Tween StartFrom(Object& object, float seconds, TweenOptions options, Read read, Write write) {
    using Value = std::invoke_result_t<Read, Object&>;
    return Tweens::Start(MakeShare<ObjectWork<Value, Read, Write>>(
        object, seconds, std::move(options), read, write));
}

// Not the game's own numbers: what only shows must not change how a race runs.
Random& Jumps() {
    // The fixed seed gives the same series of jumps in each run of the program.
    static Random random(1);
    return random;
}

constexpr auto LocalPosition = [](Object& object) { return object.LocalPosition(); };
constexpr auto LocalScale = [](Object& object) { return object.LocalScale(); };

// Moves a property of exactly Count numbers. An unknown name, another count or an object without a
// holder for it all end in the warning and an empty tween, which callers can use like any other.
template <int Count>
Tween ToNumbers(Object& object, std::string_view name, const std::array<float, Count>& end,
                float seconds, TweenOptions options) {
    const AnimatedProperty* property = AnimatedProperty::Find(name);
    Referable* holder = property && property->Count == Count ? property->HolderOn(object) : nullptr;
    if (!holder) {
        Log::Warning(
            fmt::format("{} has no \"{}\" of {} numbers to move", object.Path(), name, Count));
        return {};
    }
    using Numbers = std::array<float, Count>;
    // The tween's target is the object, while the numbers may live in something that goes earlier.
    // Both lambdas therefore check the holder each time: once it is gone, reading gives zeros and
    // writing does nothing.
    const Ref<Referable> held(holder);
    return StartFrom(
        object, seconds, std::move(options),
        [held, property](Object&) {
            Numbers start{};
            if (held) property->Read(*held, start.data());
            return start;
        },
        [held, property, end](Object&, const Numbers& start, float way) {
            Numbers now;
            for (int i = 0; i < Count; ++i)
                now[i] = Blend(start[i], end[i], way);
            if (held) property->Write(*held, now.data());
        });
}

}  // namespace

// Nothing moves inside this call: the first value is shown by the next Advance, even for a
// movement of zero seconds. A work that is already over is neither begun nor listed, but still
// gets its handle.
Tween Tweens::Start(Share<TweenWork> work) {
    if (!work->IsOver()) {
        work->Begin();
        Running().push_back(work);
    }
    return Tween(std::move(work));
}

void Tweens::Stop(const Referable& target) {
    ForEachOf(target, [](TweenWork& work) { work.Stop(); });
}
void Tweens::Complete(const Referable& target) {
    ForEachOf(target, [](TweenWork& work) { work.Complete(true); });
}
int Tweens::CountRunning() {
    // Finished works may still be listed, so the size of the list would be too high.
    return static_cast<int>(std::count_if(
        Running().begin(), Running().end(),
        [](const Share<TweenWork>& work) { return !work->IsOver() && !work->IsStep(); }));
}

Tween Tweens::MoveTo(Object& object, Vector3 localPosition, float seconds, TweenOptions options) {
    return StartFrom(object, seconds, std::move(options), LocalPosition,
                     [localPosition](Object& moved, Vector3 start, float way) {
                         moved.SetLocalPosition(Blend(start, localPosition, way));
                     });
}

Tween Tweens::MoveToX(Object& object, float localX, float seconds, TweenOptions options) {
    return StartFrom(object, seconds, std::move(options), LocalPosition,
                     [localX](Object& moved, Vector3 start, float way) {
                         // The position is read afresh at each step and only x is replaced.
                         // Another movement can thus change y and z at the same time.
                         Vector3 position = moved.LocalPosition();
                         position.X = Blend(start.X, localX, way);
                         moved.SetLocalPosition(position);
                     });
}

Tween Tweens::MoveBy(Object& object, Vector3 worldOffset, float seconds, TweenOptions options) {
    return StartFrom(
        object, seconds, std::move(options), [](Object& moved) { return moved.Position(); },
        [worldOffset](Object& moved, Vector3 start, float way) {
            // The offset is scaled, not blended towards an end point, so a way beyond 1 simply
            // goes further: an offset of 4 at way 1.5 stands 6 from the start.
            moved.SetPosition(start + worldOffset * way);
        });
}

Tween Tweens::MoveToHeight(Object& object, float worldY, float seconds, TweenOptions options) {
    return StartFrom(
        object, seconds, std::move(options), [](Object& moved) { return moved.Position().Y; },
        [worldY](Object& moved, float start, float way) {
            // As in MoveToX, the other two axes keep what they have at this moment, here in world
            // space.
            Vector3 position = moved.Position();
            position.Y = Blend(start, worldY, way);
            moved.SetPosition(position);
        });
}

Tween Tweens::ScaleTo(Object& object, Vector3 scale, float seconds, TweenOptions options) {
    return StartFrom(object, seconds, std::move(options), LocalScale,
                     [scale](Object& moved, Vector3 start, float way) {
                         moved.SetLocalScale(Blend(start, scale, way));
                     });
}
Tween Tweens::ScaleTo(Object& object, float scale, float seconds, TweenOptions options) {
    return ScaleTo(object, Vector3::One * scale, seconds, std::move(options));
}

// Angles are moved as angles and only written as a rotation: read back, it would have lost its full
// turns.
Tween Tweens::TurnTo(Object& object, Vector3 localDegrees, float seconds, TweenOptions options) {
    // From 0 to 1080 degrees, half the way is 540, which is written as one and a half turns.
    // Blending two rotations instead would see no difference between 0 and 1080 and not turn at
    // all.
    return StartFrom(
        object, seconds, std::move(options),
        [](Object& moved) { return moved.LocalRotation().EulerAngles(); },
        [localDegrees](Object& moved, Vector3 start, float way) {
            moved.SetLocalRotation(Quaternion::Euler(Blend(start, localDegrees, way)));
        });
}

Tween Tweens::TurnBy(Object& object, Vector3 degrees, float seconds, TweenOptions options) {
    return StartFrom(
        object, seconds, std::move(options),
        [](Object& moved) { return moved.LocalRotation().EulerAngles(); },
        [degrees](Object& moved, Vector3 start, float way) {
            moved.SetLocalRotation(Quaternion::Euler(start + degrees * way));
        });
}

Tween Tweens::SpinBy(Object& object, float degrees, float seconds, TweenOptions options) {
    return StartFrom(
        object, seconds, std::move(options), [](Object& moved) { return moved.LocalRotation(); },
        [degrees](Object& moved, Quaternion start, float way) {
            // Multiplying on the right turns about the object's own axis; on the left it would be
            // the parent's. The angle is applied to the start rotation, so 720 degrees at way 0.25
            // is a turn of 180 from there.
            moved.SetLocalRotation(start * Quaternion::AngleAxis(degrees * way, Vector3::Up));
        });
}

Tween Tweens::FadeTo(Object& object, float opacity, float seconds, TweenOptions options) {
    return To(object, "CanvasGroup.Opacity", opacity, seconds, std::move(options));
}
Tween Tweens::TintTo(Object& object, Color color, float seconds, TweenOptions options) {
    // The first component whose type has an animated Color decides. If ToNumbers then finds no
    // holder or not four numbers, its empty tween is returned and later components are not tried.
    for (const Share<Component>& component : object.Components()) {
        const std::string property = component->Type().ShortName + ".Color";
        if (AnimatedProperty::Find(property))
            return ToNumbers<4>(object, property, {color.R, color.G, color.B, color.A}, seconds,
                                std::move(options));
    }
    Log::Warning(object.Path() + " has no colour to move");
    return {};
}
Tween Tweens::To(Object& object, std::string_view property, float value, float seconds,
                 TweenOptions options) {
    return ToNumbers<1>(object, property, {value}, seconds, std::move(options));
}
Tween Tweens::To(Object& object, std::string_view property, Vector2 value, float seconds,
                 TweenOptions options) {
    return ToNumbers<2>(object, property, {value.X, value.Y}, seconds, std::move(options));
}
Tween Tweens::To(Object& object, std::string_view property, Vector3 value, float seconds,
                 TweenOptions options) {
    return ToNumbers<3>(object, property, {value.X, value.Y, value.Z}, seconds, std::move(options));
}

Tween Tweens::PunchScale(Object& object, Vector3 strength, float seconds, PunchOptions punch,
                         TweenOptions options) {
    // Each swing is half a sine wave, to one side of the start scale. A whole number of them
    // brings the sine back to zero at the end, and at least two give one swing out and one back.
    const float swings = std::max(2.0f, std::round(punch.Vibrato * seconds));
    return StartFrom(object, seconds, std::move(options), LocalScale,
                     [=](Object& moved, Vector3 start, float way) {
                         if (way >= 1) return moved.SetLocalScale(start);
                         // With 4 swings, way 0.125 is the first peak: the sine is 1 and the swing
                         // 0.875 of the strength. At way 0.375 the sine is -1, which gives -0.625
                         // before Elasticity reduces it.
                         float swing =
                             (1 - way) * std::sin(std::numbers::pi_v<float> * swings * way);
                         if (swing < 0) swing *= punch.Elasticity;
                         moved.SetLocalScale(start + strength * swing);
                     });
}

Tween Tweens::ShakePosition(Object& object, Vector3 strength, float seconds, float vibrato,
                            TweenOptions options) {
    // At 10 jumps a second, 0.5 seconds gives 5 jumps. The minimum of one keeps a very short shake
    // from having none.
    const int jumps = std::max(1, static_cast<int>(std::round(vibrato * seconds)));
    // The lambda keeps the present jump and its offset between steps, hence mutable. Starting at
    // -1 makes the first step draw an offset, since the share begins at jump 0.
    return StartFrom(
        object, seconds, std::move(options), LocalPosition,
        [=, jump = -1, offset = Vector3()](Object& moved, Vector3 start, float way) mutable {
            if (way >= 1) return moved.SetLocalPosition(start);
            const int now = static_cast<int>(way * static_cast<float>(jumps));
            // A new offset is drawn only when the jump changes. With 5 jumps, shares from 0.4 up
            // to 0.6 keep the same one, while the factor below still shrinks it on the way to the
            // start.
            if (now != jump) {
                const auto random = [] { return Jumps().Float(-1, 1); };
                offset = strength * Vector3(random(), random(), random());
                jump = now;
            }
            moved.SetLocalPosition(start + offset * (1 - way));
        });
}

}  // namespace Engine
