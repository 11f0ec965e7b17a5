/*
 * Takes a reward's card into a frame, resets its position, scales it, and lends it the frame's
 * experience bar if it can level up.
 */
#include "game/cards/display/FullCardGenericDisplayer.h"

#include "engine/scene/Register.h"
#include "game/ui/layout/UIScaler.h"

namespace Orvane {

REGISTER_COMPONENT(FullCardGenericDisplayer);

void FullCardGenericDisplayer::OnCreated() {
    _experienceDisplayer->SetParentRect(Engine::RectTransform::Of(GetObject()));
}

void FullCardGenericDisplayer::LoadRewardDisplayer(RewardSystem::IRewardDisplayer& cardDisplayer) {
    Engine::RectTransform& card = cardDisplayer.Transform();
    card.GetObject().SetParent(_cardDisplayerContainer.Get(), Engine::KeepPose::Local);
    card.SetAnchoredPosition({});
    // The card needs its new parent before this, since its size comes from there.
    card.GetObject().GetOrAdd<UIScaler>().ScaleToParent(false).Forget("a card's size");
    // The cast gives null for a card without levels, and then the bar is hidden.
    auto* const levelled = dynamic_cast<RewardSystem::IUpgradableRewardDisplayer*>(&cardDisplayer);
    _experienceDisplayer->GetObject().SetActive(levelled != nullptr);
    if (levelled) levelled->SetExperienceDisplayer(_experienceDisplayer.Get());
}

}  // namespace Orvane
