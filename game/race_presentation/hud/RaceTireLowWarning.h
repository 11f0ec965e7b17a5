#pragma once

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/LocalizedText.h"
#include "game/tables/cards/PilotData.h"

namespace Orvane::Race::UI {

/// Names a rider both of whose tyres are worn. It comes once and stays until his race is over.
class RaceTireLowWarning final : public Engine::Component {
public:
    void ToggleWarning(const PilotData& pilot);
    /// Whoever is home or out needs no tyres.
    void End();

    void OnCreated() override { _canvasGroup->Opacity = 0; }

private:
    Engine::Ref<Engine::CanvasGroup> _canvasGroup;
    Engine::Ref<Engine::LocalizedText> _localizedText;
    bool _triggered = false;

    BOOST_DESCRIBE_CLASS(RaceTireLowWarning, (Component), (), (), (_canvasGroup, _localizedText))
};

}  // namespace Orvane::Race::UI
