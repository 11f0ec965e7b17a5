/*
 * Sets a pilot's name, and then the portrait once it is loaded. Load and LoadWithShortName differ
 * only in the name they pass to Show, whose task they return.
 */
#include "game/cards/display/PilotDisplayer.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(PilotDisplayer);

Engine::Task<> PilotDisplayer::Load(Engine::Share<Pilot> pilot) {
    return Show(pilot, pilot->Data->GetDisplayName());
}

Engine::Task<> PilotDisplayer::LoadWithShortName(Engine::Share<Pilot> pilot) {
    return Show(pilot, pilot->Data->GetDisplayNameFirstLetter());
}

Engine::Task<> PilotDisplayer::Show(Engine::Share<Pilot> pilot, std::string name) {
    if (PilotNameText) PilotNameText->SetText(std::move(name));
    const auto run = _loading.Begin();
    const Engine::Share<Engine::Picture> portrait = co_await pilot->Data->GetDefaultSpriteAsync();
    // If another pilot was shown during the wait, the older portrait is dropped.
    if (!run.IsOutdated() && PilotPortraitImage) PilotPortraitImage->SetSprite(portrait);
}

}  // namespace Orvane
