#pragma once

#include "engine/scene/Component.h"
#include "game/ui/haptics/HapticData.h"

namespace Orvane {

/// Lets any event of a file be felt.
class SimpleUIHaptic final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"Data"};

    void Play() {
        if (_data) _data->Play();
    }

private:
    Engine::Ref<HapticData> _data;

    BOOST_DESCRIBE_CLASS(SimpleUIHaptic, (Component), (Play), (), (_data))
};

}  // namespace Orvane
