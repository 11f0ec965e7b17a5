#pragma once

#include "game/ui/pages/MainMenuHUDEvent.h"
#include "game/ui/toggles/UIVisibilityToggle.h"

namespace Orvane {

/// Moves header and footer away and back, as each page asks.
class MainMenuHUDToggler : public Engine::Component {
public:
    void OnCreated() override;

private:
    void OnHUDEvent(const MainMenuHUDEvent& event);
    Engine::Task<> Change(std::function<void()> onStateChanged);

    Engine::Ref<UIVisibilityToggle> _header;
    Engine::Ref<UIVisibilityToggle> _footer;
    MainMenuHUDEnum _currentHUDState = MainMenuHUDEnum::Both;
    bool _isChanging = false;
    std::vector<std::function<void()>> _waiting;

    BOOST_DESCRIBE_CLASS(MainMenuHUDToggler, (Component), (), (), (_header, _footer))
};

/// For buttons and moments of a scene file.
class MainMenuHUDVisibilityChanger : public Engine::Component {
public:
    void RaiseEvent();

private:
    MainMenuHUDEnum _hudState = MainMenuHUDEnum::Both;

    BOOST_DESCRIBE_CLASS(MainMenuHUDVisibilityChanger, (Component), (RaiseEvent), (), (_hudState))
};

}  // namespace Orvane
