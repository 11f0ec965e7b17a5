#include "game/cards/display/FullCardGenericDisplayer.h"

#include "engine/scene/Register.h"
#include "game/ui/layout/UIScaler.h"

namespace Orvane {

REGISTER_COMPONENT(FullCardGenericDisplayer);

void FullCardGenericDisplayer::OnCreated() {
    _experienceDisplayer->SetParentRect(Engine::RectTransform::Of(GetObject()));
}

void FullCardGenericDisplayer::TakeIn(Engine::RectTransform& card) {
    card.GetObject().SetParent(_cardDisplayerContainer.Get(), Engine::KeepPose::Local);
    card.SetAnchoredPosition({});
    card.GetObject().GetOrAdd<UIScaler>().ScaleToParent(false).Forget("a card's size");
}

}  // namespace Orvane
