#include "game/ui/pages/PictureStage.h"

#include "engine/scene/Register.h"
#include "engine/ui/CanvasGroup.h"

namespace Orvane {

REGISTER_COMPONENT(PictureStage);

void PictureStage::OnFrame() {
    _stage->SetActive(IsSeen());
}

void PictureStage::OnDisabled() {
    if (_stage) _stage->SetActive(false);
}

// Pages and tabs that wait beside the screen are faded out.
bool PictureStage::IsSeen() const {
    for (const Engine::Object* above = &GetObject(); above; above = above->Parent()) {
        const auto* const group = above->Get<Engine::CanvasGroup>();
        if (group && group->Opacity <= 0) return false;
    }
    return true;
}

}  // namespace Orvane
