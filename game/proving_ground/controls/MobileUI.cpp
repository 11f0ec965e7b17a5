/*
 * Sets up the touch controls and shows one of them at a time. OnStarted binds them all to the
 * input, then selects the one kept in the preferences; SelectNextControl steps on and stores the
 * new choice. The buttons for the scene and for leaving the car appear only where there is
 * something for them to act on.
 */
#include "game/proving_ground/controls/MobileUI.h"

#include "engine/base/Preferences.h"
#include "engine/scene/Register.h"
#include "game/proving_ground/GameController.h"

namespace Zelvic {

REGISTER_COMPONENT(MobileUI);

namespace {

constexpr std::string_view IndexKey = "MobileControlsIndex";

}  // namespace

void MobileUI::OnStarted() {
    for (const Engine::Ref<BaseControls>& controls : AllControls)
        controls->Init(*UserInput);
    UserInput->OnDestroyAction.Add(*this, [this] { GetObject().SetActive(false); });
    Select(Engine::Preferences::Shared().Integer(IndexKey));
    const bool hasScene = GameController::Instance() != nullptr;
    RestartSceneBtn->SetActive(hasScene);
    SetNextCarBtn->SetActive(hasScene);
    const auto* player = GetObject().GetAbove<PlayerController>();
    ExitFromCar->SetActive(player && player->CanExitFromCar);
}

void MobileUI::Select(int index) {
    const int count = static_cast<int>(AllControls.size());
    // An index out of range becomes 0, which also takes the step past the last one back to the
    // first: with 3 controls, 3 gives 0.
    _selectedIndex = index >= 0 && index < count ? index : 0;
    for (int i = 0; i < count; ++i) {
        Engine::Object& controls = AllControls[static_cast<std::size_t>(i)]->GetObject();
        controls.SetActive(i == _selectedIndex);
        if (i == _selectedIndex) CurrentControlText->SetText(controls.Name());
    }
}

void MobileUI::SelectNextControl() {
    Select(_selectedIndex + 1);
    Engine::Preferences::Shared().Set(IndexKey, _selectedIndex);
}

void MobileUI::RestartScene() {
    if (GameController* scene = GameController::Instance()) scene->RestartScene();
}
void MobileUI::SetNextCar() {
    if (GameController* scene = GameController::Instance()) scene->SetNextCar();
}

}  // namespace Zelvic
