#pragma once

#include "engine/base/Promise.h"
#include "engine/scene/Component.h"
#include "engine/ui/Label.h"

namespace Engine::Cloud {

/// The screen in place of an advertisement. Whoever opens it closes it when Play has ended.
class TestAdvertisement : public Component {
public:
    /// Gives whether it was watched to the end.
    Task<bool> Play(float seconds);
    void Close() { _end.Settle(false); }

    void OnFrame() override;

private:
    Ref<Label> _countdown;
    Promise<bool> _end;
    float _left = 0;  // seconds

    BOOST_DESCRIBE_CLASS(TestAdvertisement, (Component), (Close), (), (_countdown))
};

}  // namespace Engine::Cloud
