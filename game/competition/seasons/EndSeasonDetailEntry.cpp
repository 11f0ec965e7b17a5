/*
 * Shows one figure with its label and lets it fade in while it counts up. SetDetail has to come
 * before CountUp, which calls the stored function at once, and an empty one would throw.
 */
#include "game/competition/seasons/EndSeasonDetailEntry.h"

#include <algorithm>

#include "engine/animation/Sequence.h"
#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"

namespace Orvane::Season {

REGISTER_COMPONENT(EndSeasonDetailEntry);

void EndSeasonDetailEntry::SetDetail(const std::string& detailKey, Value value) {
    DetailText->SetKey(detailKey);
    _value = std::move(value);
    _valueText->SetText(_value(1));
}

void EndSeasonDetailEntry::CountUp(float afterSeconds) {
    constexpr float Seconds = 0.6f;
    const auto show = [this](float share) {
        // The row is fully visible after a quarter of the count: a share of 0.1 gives 0.4, and
        // from 0.25 on it is 1.
        _group->Opacity = std::min(share * 4, 1.0f);
        _valueText->SetText(_value(share));
    };
    // Drawn at share 0 right away, which makes the row transparent during the wait.
    show(0);
    Engine::Sequence(*this)
        .Wait(afterSeconds)
        .Append(Engine::Tweens::Change(*this, 0.0f, 1.0f, Seconds, show,
                                       {.Ease = Engine::Ease::OutCubic}));
}

}  // namespace Orvane::Season
