/*
 * Builds a new Sequence for each showing: a rest, the chosen movement, then a callback that starts
 * the next showing. The movements that change a value for a while also bring it back, so each
 * showing begins from the same state.
 */
#include "engine/animation/MovementSample.h"

#include "engine/animation/Sequence.h"
#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(MovementSample);

constexpr float Rest = 0.5f;  // seconds between two showings

}  // namespace

void MovementSample::OnStarted() {
    ShowAgain();
}

void MovementSample::ShowAgain() {
    Object& object = GetObject();
    const TweenOptions eased{.Ease = Ease};
    const float x = object.LocalPosition().X;
    // Bound to this component, so it ends with it and the callback below doesn't outlive the
    // `this` it holds.
    Sequence show(*this);
    show.Wait(Rest);
    switch (Movement) {
        case SampleMovement::Slide:
            // Both ends are fixed before anything moves: from x = 100 with a Way of 50 it goes to
            // 150, rests and returns to 100.
            show.Append(Tweens::MoveToX(object, x + Way, Seconds, eased)).Wait(Rest);
            show.Append(Tweens::MoveToX(object, x, Seconds, eased));
            break;
        case SampleMovement::Scale:
            show.Append(Tweens::ScaleTo(object, 0.5f, Seconds, eased))
                .Append(Tweens::ScaleTo(object, 1, Seconds, eased));
            break;
        case SampleMovement::Turn:
            show.Append(Tweens::TurnBy(object, {0, 0, -360}, Seconds, eased));
            break;
        case SampleMovement::Spin:
            show.Append(Tweens::SpinBy(object, 720, Seconds, eased));
            break;
        case SampleMovement::Fade:
            show.Append(Tweens::FadeTo(object, 0.1f, Seconds, eased))
                .Append(Tweens::FadeTo(object, 1, Seconds, eased));
            break;
        case SampleMovement::Punch:
            // Punch and shake take no ease, so the Ease setting doesn't affect them.
            show.Append(Tweens::PunchScale(object, {0.25f, 0.25f, 0.25f}, Seconds));
            break;
        case SampleMovement::Shake:
            show.Append(Tweens::ShakePosition(object, {16, 16, 0}, Seconds, 20));
            break;
        case SampleMovement::Steps:
            // Join starts the growing together with the spin, and the next Append waits for the
            // longer of the two. With Seconds = 1 the spin lasts from 0.5 to 1.5, growing from 0.5
            // to 1, shrinking from 1.5 to 2 and the punch from 2 to 2.25.
            show.Append(Tweens::SpinBy(object, 360, Seconds, eased))
                .Join(Tweens::ScaleTo(object, 1.2f, Seconds / 2))
                .Append(Tweens::ScaleTo(object, 1, Seconds / 2))
                .Append(Tweens::PunchScale(object, {0.2f, 0.2f, 0.2f}, 0.25f));
            break;
    }
    // The new sequence only runs from the next time that tweens move, so the showings don't nest
    // inside each other.
    show.Call([this] { ShowAgain(); });
}

}  // namespace Engine
