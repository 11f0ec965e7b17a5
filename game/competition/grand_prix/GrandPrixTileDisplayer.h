#pragma once

#include <functional>

#include "engine/ui/LocalizedText.h"
#include "game/competition/track/TrackDisplayer.h"
#include "game/core/timer/LoopingTimer.h"
#include "game/tables/competition/GrandPrixData.h"

namespace Orvane {

/// A weekend of the calendar: when it is, and what the player has reached there.
class GrandPrixTileDisplayer final : public Engine::Component {
public:
    using OnClick = std::function<void(const std::shared_ptr<GrandPrixData>&)>;

    Engine::Task<> Load(std::shared_ptr<GrandPrixData> grandPrix, OnClick onClick);
    void OnEntryClicked() const;

    const std::shared_ptr<GrandPrixData>& GrandPrix() const { return _grandPrixData; }

private:
    static constexpr float TimerRefreshInterval = 1;  // s

    void CheckState();
    std::uint32_t Points() const;
    void ShowScore();
    Engine::Task<> ShowPlace();

    Engine::Ref<Engine::Label> _datesText;
    Engine::Ref<Engine::Object> _scoreParent;   // only with points
    Engine::Ref<Engine::Label> _positionScore;  // on the weekend's board
    Engine::Ref<Engine::Label> _pointsScore;
    Engine::Ref<Engine::Object> _finished;
    Engine::Ref<Engine::Object> _inProgress;
    Engine::Ref<Engine::Object> _highlight;  // of the way to what can be raced
    Engine::Ref<Engine::Object> _next;
    Engine::Ref<Engine::Label> _nextTimer;
    Engine::Ref<TrackDisplayer> _trackDisplayer;
    Engine::Ref<Engine::Image> _trackBackground;

    std::shared_ptr<GrandPrixData> _grandPrixData;
    OnClick _onClick;
    Engine::Share<Timer::LoopingTimer> _timer;  // up to the weekend's end

    BOOST_DESCRIBE_CLASS(GrandPrixTileDisplayer, (Component), (OnEntryClicked), (),
                         (_datesText, _scoreParent, _positionScore, _pointsScore, _finished,
                          _inProgress, _highlight, _next, _nextTimer, _trackDisplayer,
                          _trackBackground))
};

/// "3 JUL - 5 JUL".
std::string DatesOf(const GrandPrixData& grandPrix);
/// The circuit in its landscape.
Engine::Task<> ShowBackground(std::shared_ptr<GrandPrixData> grandPrix,
                              Engine::Ref<Engine::Image> image);

}  // namespace Orvane
