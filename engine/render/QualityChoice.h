#pragma once

#include "engine/device/Device.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Lets the events of a scene choose the quality level.
class QualityChoice final : public Component {
public:
    void Select(int level) { Device::Current().Quality.SetLevel(level); }

private:
    BOOST_DESCRIBE_CLASS(QualityChoice, (Component), (Select), (), ())
};

}  // namespace Engine
