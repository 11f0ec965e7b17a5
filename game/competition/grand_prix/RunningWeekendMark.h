#pragma once

#include "engine/scene/Component.h"
#include "game/core/timer/LoopingTimer.h"

namespace Orvane {

/// On the way to the Grand Prix: shows its mark for as long as a weekend can be raced.
class RunningWeekendMark final : public Engine::Component {
public:
    void OnStarted() override;

private:
    void Refresh();

    Engine::Ref<Engine::Object> _mark;

    Engine::Share<Timer::LoopingTimer> _timer;

    BOOST_DESCRIBE_CLASS(RunningWeekendMark, (Component), (), (), (_mark))
};

}  // namespace Orvane
