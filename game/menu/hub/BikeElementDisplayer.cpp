/*
 * Draws one bike card: its colour, its lock and the mark of the ridden bike. UpdateUI derives the
 * lock from ownership, while the owner of the list sets the other marks.
 */
#include "game/menu/hub/BikeElementDisplayer.h"

#include "engine/scene/Register.h"
#include "game/core/utils/ColorExtensions.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane {

REGISTER_COMPONENT(BikeElementDisplayer);

void BikeElementDisplayer::ToggleEquipState(bool isEquipped) {
    _equipped->SetActive(isEquipped && !OnboardingUtils::IsInTutorial());
}

void BikeElementDisplayer::UpdateUI() {
    DataDisplayer::UpdateUI();
    _gradient->SetSecondColor(Utils::HexToColor(Item()->Color));
    // In the tutorial no card shows a lock, even for a bike he doesn't own.
    _locked->SetActive(!Owned() && !OnboardingUtils::IsInTutorial());
}

}  // namespace Orvane
