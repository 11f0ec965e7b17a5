#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/LocalizedText.h"

namespace Orvane::Race {

/// Shows a yellow flag and the number of its sector.
class RaceYellowFlagListener : public Engine::Component {
public:
    void OnCreated() override;

private:
    void OnSectorYellowFlag(int sector, bool isYellow);

    Engine::Ref<Engine::Object> _flag;
    Engine::Ref<Engine::LocalizedText> _sectorText;

    BOOST_DESCRIBE_CLASS(RaceYellowFlagListener, (Component), (), (), (_flag, _sectorText))
};

}  // namespace Orvane::Race
