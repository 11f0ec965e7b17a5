#pragma once

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"

namespace Orvane {

/// Tells files when the short sequence around a picked bike begins and ends.
class OnBikeSelectionSequenceTriggerEvent final : public Engine::Component {
public:
    void OnCreated() override;

private:
    Engine::Event<> _onStartEvent;
    Engine::Event<> _onFinishedEvent;

    BOOST_DESCRIBE_CLASS(OnBikeSelectionSequenceTriggerEvent, (Component), (), (),
                         (_onStartEvent, _onFinishedEvent))
};

}  // namespace Orvane
