#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/scene/Template.h"
#include "game/core/debug_menu/DebugPanelUI.h"
#include "game/core/debug_menu/DebugSettingData.h"
#include "game/core/timer/CountdownTimer.h"

namespace Orvane {

/// The menu for testers: it has a control for each setting that is registered while it lives. A
/// finger that stays on its hot area for a while opens and closes it. It stays through all changes
/// of scenes; the menu of the next start takes its place.
class DebugMenuUI : public Engine::Component {
public:
    static DebugMenuUI* Instance();

    void StartPress();
    void StopPress();
    void ToggleMenu();

    void OnCreated() override;
    void OnDestroyed() override;

private:
    void RegisterOwnSettings();
    void AddControl(const DebugSettingData& setting);
    DebugPanelUI& PanelOf(DebugSettingCategory category);
    void ShowPanel(DebugSettingCategory category);

    Engine::Ref<Engine::Object> _canvas;  // what opens and closes, with the panels below it
    Engine::Ref<Engine::Object> _radioButtonParent;
    Engine::Share<Engine::Template> _panelTemplate;
    Engine::Share<Engine::Template> _sliderTemplate;
    Engine::Share<Engine::Template> _toggleTemplate;
    Engine::Share<Engine::Template> _buttonTemplate;
    Engine::Share<Engine::Template> _radioButtonTemplate;
    float _holdDuration = 3;  // seconds of game time

    Engine::Share<Timer::CountdownTimer> _press;
    Engine::OrderedMap<DebugSettingCategory, Engine::Ref<DebugPanelUI>> _panels;

    BOOST_DESCRIBE_CLASS(DebugMenuUI, (Component), (StartPress, StopPress, ToggleMenu), (),
                         (_canvas, _radioButtonParent, _panelTemplate, _sliderTemplate,
                          _toggleTemplate, _buttonTemplate, _radioButtonTemplate, _holdDuration))
};

}  // namespace Orvane
