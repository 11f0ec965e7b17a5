#pragma once

#include "engine/scene/Component.h"

namespace Orvane {

/// Begins the new day while the menu is open, within a second of its time.
class DailyResetWatch final : public Engine::Component {
public:
    void OnFrame() override;

private:
    double _nextCheck = 0;  // in real time

    BOOST_DESCRIBE_CLASS(DailyResetWatch, (Component), (), (), ())
};

}  // namespace Orvane
