/*
 * Plays animator states and triggers as tasks that last as long as the animation. PlayAsync sets
 * the speed through a Stretch, starts the state, and then looks once a frame whether it has begun,
 * ended or been left. A static list of the living Stretch objects lets overlapping calls for one
 * animator hand on the original speed. SetTriggerAsync reads the length of the state reached and
 * simply waits that long.
 */
#include "game/core/utils/AnimatorExtensions.h"

#include <fmt/format.h>

#include <algorithm>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Waits.h"

namespace Orvane::Utils {
namespace {

using Engine::Animator;
using Engine::Ref;

// A state that leads on at once is never seen as the current one.
constexpr int LongestBeginning = 10;  // frames

// Gives the animator its speed back in the end, however that comes. A later one for the same
// animator takes that duty over.
class Stretch {
public:
    Stretch(Ref<Animator> animator, const std::string& clipName, float seconds)
        : _animator(animator), _speedBefore(animator->Speed) {
        // If the speed was 1 and a first call made it 2, a second call finds 2 here but takes over
        // the 1. The first one loses its animator and so leaves the speed alone when it ends.
        for (Stretch* other : Running()) {
            if (!(other->_animator == animator)) continue;
            _speedBefore = other->_speedBefore;
            other->_animator = nullptr;
        }
        Running().push_back(this);
        animator->Speed = SpeedFor(clipName, seconds);
    }
    Stretch(const Stretch&) = delete;
    Stretch& operator=(const Stretch&) = delete;
    ~Stretch() {
        // The reference is empty when a later Stretch has taken over or the animator is gone.
        if (_animator) _animator->Speed = _speedBefore;
        std::erase(Running(), this);
    }

private:
    static std::vector<Stretch*>& Running() {
        static auto& running = *new std::vector<Stretch*>();
        return running;
    }
    float SpeedFor(const std::string& clipName, float seconds) const {
        if (seconds <= 0) return _speedBefore;
        const auto clips = _animator->Clips();
        const auto clip = std::ranges::find(clips, clipName, [](const auto& c) { return c->Name; });
        const bool canStretch = clip != clips.end() && (*clip)->Length > 0;
        // A clip of 2 seconds that should take 0.5 runs at speed 4. Without a clip of that name
        // and a positive length, the earlier speed applies.
        return canStretch ? (*clip)->Length / seconds : _speedBefore;
    }

    Ref<Animator> _animator;
    float _speedBefore;
};

void ReportNotPlayed(const std::string& stateName) {
    Engine::Log::Warning(fmt::format("the animation \"{}\" can't be played to its end", stateName));
}

}  // namespace

Engine::Task<> PlayAsync(Ref<Animator> animator, std::string stateName, float targetDuration,
                         Engine::CancellationToken token, int layerIndex) {
    if (!animator || stateName.empty()) co_return;
    if (!animator->IsWorking() || !animator->HasState(stateName)) {
        ReportNotPlayed(stateName);
        co_return;
    }
    // Lives as long as the task, so each way out below gives the speed back.
    const Stretch stretch(animator, stateName, targetDuration);
    animator->Play(stateName, layerIndex);

    bool hasBegun = false;
    // The frame limit applies only until the state has begun; if it hasn't by then, the loop ends
    // and the warning follows.
    for (int frame = 0; hasBegun || frame < LongestBeginning; ++frame) {
        co_await Engine::NextFrame();
        if (!animator) co_return;  // its screen was left
        if (!animator->IsWorking()) break;
        if (token.IsCancelled()) {
            if (!hasBegun) co_return;
            // Time 1 is the end of the state, and the update by 0 applies that picture without
            // moving time on.
            animator->Play(stateName, layerIndex, 1);
            animator->Update(0);
            co_return;
        }
        const Engine::AnimatorStateInfo state = animator->CurrentState(layerIndex);
        const bool isCurrent = state.Id == Engine::NameId(stateName);
        if (hasBegun && (!isCurrent || state.Time >= 1)) co_return;
        hasBegun = hasBegun || isCurrent;
    }
    ReportNotPlayed(stateName);
}

void ForcedFinishedAnim(Animator& animator, const std::string& stateName, int layerIndex) {
    animator.Speed = 1;
    animator.Play(stateName, layerIndex, 1);
    animator.Update(0);
}

Engine::Task<> SetTriggerAsync(Ref<Animator> animator, std::string triggerName, int layer,
                               Engine::CancellationToken token) {
    if (!animator || triggerName.empty()) co_return;
    animator->SetTrigger(triggerName);
    try {
        // By then the animator has had its turn, whenever in a frame the call came.
        co_await Engine::NextFrame(token);
        co_await Engine::EndOfFrame(token);
        if (!animator) co_return;
        const float length = animator->CurrentState(layer).Length;
        co_await Engine::Delay(std::chrono::milliseconds(static_cast<std::int64_t>(length * 1000)),
                               token);
    } catch (const Engine::Cancelled&) {
    }
}

}  // namespace Orvane::Utils
