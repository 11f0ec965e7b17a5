#pragma once

#include "engine/scene/Component.h"

namespace Orvane {

/// Brings the sounds of a screen into memory, and takes away those of the last one.
class AudioContextSwitcher : public Engine::Component {
public:
    void SwitchContext() { SwitchContextAsync().Forget("switching the sounds"); }
    Engine::Task<> SwitchContextAsync();
    void OnCreated() override;

private:
    bool _switchOnAwake = false;
    std::string _newContext;
    std::vector<std::string> _contextsToPreserve;

    BOOST_DESCRIBE_CLASS(AudioContextSwitcher, (Component), (SwitchContext), (),
                         (_switchOnAwake, _newContext, _contextsToPreserve))
};

}  // namespace Orvane
