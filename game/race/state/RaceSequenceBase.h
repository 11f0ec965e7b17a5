#pragma once

#include "engine/scene/Component.h"
#include "game/race/state/RaceStateController.h"

namespace Orvane::Race {

/// Makes the course of one kind of race, and walks through it for as long as its scene is open.
class RaceSequenceBase : public Engine::Component {
public:
    /// Fills the controller, then tells that it is ready.
    virtual void Load() = 0;

    void OnFrame() override;
    void OnLate() override;
    void OnDestroyed() override;

protected:
    RaceStateController& Begin();

private:
    bool IsRunning() const { return _raceStateController && !_raceStateController->IsFinished(); }

    Engine::Share<RaceStateController> _raceStateController;

    BOOST_DESCRIBE_CLASS(RaceSequenceBase, (Component), (), (), ())
};

}  // namespace Orvane::Race
