#include "game/core/utils/AnimatorExtensions.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/base/Waits.h"

namespace Orvane::Utils {
namespace {

using Engine::Animator;
using Engine::Ref;

// A state that leads on at once is never seen as the current one.
constexpr int LongestBeginning = 10;  // frames

// Gives the animator its speed back in the end, however that comes.
class Stretch {
public:
    Stretch(Ref<Animator> animator, const std::string& clipName, float seconds)
        : _animator(animator), _speedBefore(animator->Speed) {
        if (seconds <= 0) return;
        for (const auto& clip : animator->Clips()) {
            if (clip->Name != clipName) continue;
            if (clip->Length > 0) animator->Speed = clip->Length / seconds;
            return;
        }
    }
    Stretch(const Stretch&) = delete;
    Stretch& operator=(const Stretch&) = delete;
    ~Stretch() {
        if (_animator) _animator->Speed = _speedBefore;
    }

private:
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
    const Stretch stretch(animator, stateName, targetDuration);
    animator->Play(stateName, layerIndex);

    bool hasBegun = false;
    for (int frame = 0; hasBegun || frame < LongestBeginning; ++frame) {
        co_await Engine::NextFrame();
        if (!animator || !animator->IsWorking()) break;
        if (token.IsCancelled()) {
            if (!hasBegun) co_return;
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

}  // namespace Orvane::Utils
