#pragma once

#include "engine/animation/VirtualCamera.h"
#include "game/ui/pages/MainMenuSceneManager.h"

namespace Orvane {

/// A page before a stage of its own, which stands somewhere in the menu's world. While the page is
/// shown, the menu looks there: the page itself turns its stage and its camera on and off.
class MainMenu3DSceneManager : public MainMenuSceneManager {
public:
    static constexpr std::string_view Optional[] = {"Stage"};

    void Show(MainMenuSceneOffset direction) override;
    void Hide(std::optional<MainMenuSceneOffset> direction = {}) override;

protected:
    bool HasFocus() const { return _hasFocus; }
    virtual void GrabFocus();
    virtual void ReleaseFocus();

private:
    Engine::Ref<Engine::VirtualCamera> _camera;
    Engine::Ref<Engine::Object> _stage;  // switched off while nobody looks
    bool _hasFocus = false;

    BOOST_DESCRIBE_CLASS(MainMenu3DSceneManager, (MainMenuSceneManager), (), (), (_camera, _stage))
};

}  // namespace Orvane
