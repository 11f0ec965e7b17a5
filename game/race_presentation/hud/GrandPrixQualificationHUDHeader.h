#pragma once

#include "engine/ui/Label.h"

namespace Orvane::Race::UI {

/// How much of a timed qualifying is left.
class GrandPrixQualificationHUDHeader final : public Engine::Component {
public:
    void OnFrame() override;

private:
    Engine::Ref<Engine::Label> _currentTime;

    BOOST_DESCRIBE_CLASS(GrandPrixQualificationHUDHeader, (Component), (), (), (_currentTime))
};

}  // namespace Orvane::Race::UI
