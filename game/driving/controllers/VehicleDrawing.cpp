/*
 * Draws debugging lines for whatever in the scenes offers them, while one flag shared by the
 * VehicleDrawing components is on. Show writes that flag and has each component found pass it on
 * to the damage controllers and to its own label. OnLate reads it afresh at each run.
 */
#include "game/driving/controllers/VehicleDrawing.h"

#include "engine/render/IDrawsLines.h"
#include "engine/render/WorldLines.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/core/debug_menu/DebugSettingsHandler.h"
#include "game/core/service/ForOneGame.h"
#include "game/driving/damage/VehicleDamageController.h"

namespace Zelvic {

REGISTER_COMPONENT(VehicleDrawing);

namespace {

// Only the handle is const; Show writes through it to the value that it holds.
const Orvane::ForOneGame<bool> isShown;

}  // namespace

void VehicleDrawing::OnStarted() {
    Orvane::DebugSettingsHandler::RegisterSetting(
        Orvane::DebugSettingToggleData{.Id = "DRAW_VEHICLES",
                                       .Category = Orvane::DebugSettingCategory::AI,
                                       .Label = "Draw bikes and places",
                                       .DefaultValue = *isShown,
                                       .OnToggleChanged = &VehicleDrawing::Show});
    // The flag may already be on when this starts, so the label and the controllers are matched to
    // it at once.
    Apply();
}

void VehicleDrawing::Show(bool isShownNow) {
    *isShown = isShownNow;
    for (const VehicleDrawing* drawing : Engine::Scenes::FindAll<VehicleDrawing>())
        drawing->Apply();
}

void VehicleDrawing::Switch() {
    Show(!*isShown);
}

void VehicleDrawing::Apply() const {
    for (auto* vehicle : Engine::Scenes::FindAll<VehicleDamageController>())
        vehicle->EnableLogAndGizmo = *isShown;
    if (CurrentText) CurrentText->SetText(*isShown ? "Lines: drawn" : "Lines: hidden");
}

void VehicleDrawing::OnLate() {
    auto& lines = *GetObject().Get<Engine::WorldLines>();
    // Cleared before the flag is read, or the last lines would stay after switching off.
    lines.Clear();
    if (!*isShown) return;
    for (const Engine::IDrawsLines* source : Engine::Scenes::FindAll<Engine::IDrawsLines>())
        source->DrawLines(lines);
}

}  // namespace Zelvic
