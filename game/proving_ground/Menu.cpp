/*
 * Runs the menu of the driving scenes: its buttons load other scenes, and a key or the pad's start
 * button shows and hides it. Visibility and the mouse lock change together in Show, so other code
 * should go through Toggle and not switch MainParent itself.
 */
#include "game/proving_ground/Menu.h"

#include "engine/base/Time.h"
#include "engine/device/Device.h"
#include "engine/input/Gamepad.h"
#include "engine/input/Keyboard.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Scenes.h"
#include "game/proving_ground/GameController.h"

namespace Zelvic {

REGISTER_COMPONENT(Menu);

namespace {

void Open(const std::string& scene) {
    Engine::Scenes::Load(scene,
                         {.Opening = Engine::SceneOpening::ReplacesAll, .BecomesActive = true});
}

}  // namespace

void Menu::OnCreated() {
    Component::OnCreated();
    // Another scene may have left it slower or faster.
    Engine::Time::SetScale(1);
    // The address is copied into the action, so a later change to ButtonScenes doesn't alter where
    // the button leads.
    for (const ButtonScene& entry : ButtonScenes)
        entry.Button->Clicked.Add(*this, [scene = entry.Scene] { Open(scene); });
    const bool isMobile = Engine::Device::Current().IsMobile;
    for (const Engine::Ref<Engine::Object>& help : {HelpTextGO, MoreHelpTextGO})
        if (help && isMobile) help->SetActive(false);
    OpenButton->SetActive(isMobile);
    // A menu that can be hidden starts hidden. Going through Show also sets the mouse lock for
    // that state.
    Show(!CanHideMainMenu);
}

void Menu::OnFrame() {
    using Engine::Gamepad;
    using Engine::Key;
    using Engine::Keyboard;
    using Engine::PadButton;
    if (Keyboard::WentDown(Key::Escape) || Gamepad::WentDown(PadButton::Start)) Toggle();
    // Where the player begins on foot, nobody else looks after the scene.
    if (!GameController::Instance() && Keyboard::WentDown(Key::F3))
        Open(GetObject().Scene()->Address());
}

void Menu::OnDestroyed() {
    // The lock belongs to the mouse and not to this scene, so it is released for whatever comes
    // next.
    Engine::Mouse::SetLock(Engine::CursorLock::None);
    Component::OnDestroyed();
}

void Menu::Toggle() {
    // Where the menu can't be hidden, the keys have no effect on it.
    if (CanHideMainMenu) Show(!MainParent->IsActive());
}

void Menu::Show(bool isShown) {
    MainParent->SetActive(isShown);
    if (!Engine::Device::Current().IsMobile)
        Engine::Mouse::SetLock(isShown ? Engine::CursorLock::None : CursorMode);
}

}  // namespace Zelvic
