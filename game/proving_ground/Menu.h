#pragma once

#include <vector>

#include "engine/input/Mouse.h"
#include "engine/ui/Button.h"

namespace Zelvic {

/// Leads from one scene for free driving to another. Escape opens and closes it.
class Menu : public Engine::Component {
public:
    struct ButtonScene {
        Engine::Ref<Engine::Button> Button;
        std::string Scene;  // by its address

        BOOST_DESCRIBE_CLASS(ButtonScene, (), (Button, Scene), (), ())
    };

    static constexpr std::string_view Optional[] = {"HelpTextGO", "MoreHelpTextGO"};

    std::vector<ButtonScene> ButtonScenes;
    bool CanHideMainMenu = false;
    Engine::Ref<Engine::Object> MainParent;
    // About the keys, which a phone doesn't have: what is always seen, and the rest in the menu.
    Engine::Ref<Engine::Object> HelpTextGO;
    Engine::Ref<Engine::Object> MoreHelpTextGO;
    Engine::Ref<Engine::Object> OpenButton;                    // in place of the key
    Engine::CursorLock CursorMode = Engine::CursorLock::None;  // while it is hidden

    void Toggle();

    void OnCreated() override;
    void OnFrame() override;
    void OnDestroyed() override;

private:
    void Show(bool isShown);

    BOOST_DESCRIBE_CLASS(Menu, (Component),
                         (ButtonScenes, CanHideMainMenu, MainParent, HelpTextGO, MoreHelpTextGO,
                          OpenButton, CursorMode, Toggle),
                         (), ())
};

}  // namespace Zelvic
