/*
 * Keeps the choice between automatic and manual shifting in the preferences and passes a change on
 * to the scene. Car inputs fetch it through TakeGearbox, motorcycles are given it directly, and
 * the label is written last.
 */
#include "game/proving_ground/display/GearboxSwitch.h"

#include "engine/base/Preferences.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/proving_ground/input/CarControllerInput.h"
#include "game/proving_ground/motorcycle/MotorcycleController.h"

namespace Zelvic {

REGISTER_COMPONENT(GearboxSwitch);

namespace {

constexpr std::string_view ByHandKey = "ShiftsByHand";

}  // namespace

bool GearboxSwitch::IsAutomatic() {
    return Engine::Preferences::Shared().Integer(ByHandKey) == 0;
}

void GearboxSwitch::Switch() {
    // Saved first, because TakeGearbox and the lines below read the choice back through
    // IsAutomatic.
    Engine::Preferences::Shared().Set(ByHandKey, IsAutomatic() ? 1 : 0);
    for (CarControllerInput* driver : Engine::Scenes::FindAll<CarControllerInput>())
        driver->TakeGearbox();
    for (auto* motorcycle : Engine::Scenes::FindAll<Orvane::Vehicle::MotorcycleController>())
        motorcycle->IsAutomatic = IsAutomatic();
    Show();
}

void GearboxSwitch::Show() const {
    CurrentText->SetText(IsAutomatic() ? "Gears: automatic" : "Gears: by hand");
}

}  // namespace Zelvic
