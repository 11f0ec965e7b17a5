/*
 * Slides a panel between two heights and keeps in the preferences whether it was open. Slide sets
 * a target and OnFrame moves toward it; at the start the panel is put in its place at once, with
 * no slide.
 */
#include "game/proving_ground/controls/MobileButtonsPanel.h"

#include "engine/base/Preferences.h"
#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"

namespace Zelvic {

REGISTER_COMPONENT(MobileButtonsPanel);

namespace {

constexpr std::string_view IsOpenKey = "ButtonsPanelIsOpen";

}  // namespace

void MobileButtonsPanel::OnStarted() {
    // Only a stored 1 opens the panel; any other number leaves it closed.
    const bool isOpen = Engine::Preferences::Shared().Integer(IsOpenKey) == 1;
    ShowButtons(isOpen);
    MoveTo(_targetY);
}

void MobileButtonsPanel::Slide(bool isOpen) {
    ShowButtons(isOpen);
    Engine::Preferences::Shared().Set(IsOpenKey, isOpen ? 1 : 0);
}

void MobileButtonsPanel::ShowButtons(bool isOpen) {
    _targetY = isOpen ? OpenY : CloseY;
    OpenButton->GetObject().SetActive(!isOpen);
    CloseButton->GetObject().SetActive(isOpen);
}

void MobileButtonsPanel::OnFrame() {
    const float y = Engine::RectTransform::Of(GetObject()).AnchoredPosition().Y;
    // At the default speed of 1000, a frame of 0.02 s allows a step of 20 units.
    if (y != _targetY)
        MoveTo(Orvane::Utils::MoveTowards(y, _targetY,
                                          OpenCloseSpeed * Engine::Time::UnscaledFrameTime()));
}

void MobileButtonsPanel::MoveTo(float y) {
    auto& rect = Engine::RectTransform::Of(GetObject());
    rect.SetAnchoredPosition({rect.AnchoredPosition().X, y});
}

}  // namespace Zelvic
