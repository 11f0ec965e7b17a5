#pragma once

#include "engine/scene/Component.h"

namespace Orvane {

/// One step of a flow between screens, which a scene file puts together.
class Command : public Engine::Component {
public:
    /// Waits for nothing.
    virtual void ExecuteSync() = 0;
    /// Does nothing once cancelled. `executeAndAwait` says whether the task lasts as long as what
    /// it has started.
    virtual Engine::Task<> ExecuteAsync(Engine::CancellationToken token, bool executeAndAwait) = 0;

private:
    BOOST_DESCRIBE_CLASS(Command, (Component), (), (), ())
};

}  // namespace Orvane
