/*
 * Copies the state of the first motorcycle found in the scene to the dashboard every frame. The
 * motorcycle knows nothing of these widgets' contents; it only shows or hides the whole display
 * when the view changes.
 */
#include "game/proving_ground/motorcycle/Display.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/core/utils/MathExtensions.h"
#include "game/proving_ground/motorcycle/MotorcycleController.h"

namespace Orvane::Vehicle {

REGISTER_COMPONENT(Display);

namespace {

constexpr float FullBarRpm = 20000;
constexpr float ShiftLightRpm = 13000;
constexpr float ShiftLightRange = 1000;  // turns a minute
constexpr float NeutralSpeed = 1;        // km/h, below which no gear is shown

}  // namespace

void Display::OnStarted() {
    _motorcycle = Engine::Scenes::FindFirst<MotorcycleController>();
}

void Display::OnFrame() {
    const float rpm = _motorcycle->EngineRpm();
    const float speed = _motorcycle->Speed();
    // 15000 turns fill three quarters of the bar.
    RevBar->SetValue(Utils::Clamp(rpm / FullBarRpm));
    // Empty up to 13000, half at 13500 and full from 14000.
    ShiftLight->SetValue(Utils::Clamp((rpm - ShiftLightRpm) / ShiftLightRange));
    SpeedText->SetText(fmt::format("{:.0f}", speed));
    // Gears count from 0, so the first is shown as 1. The N goes by speed alone, whatever gear is
    // in.
    GearText->SetText(speed < NeutralSpeed ? "N"
                                           : fmt::format("{}", _motorcycle->CurrentGear() + 1));
    ShifterText->SetText(_motorcycle->IsAutomatic ? "A" : "M");
    TurnLeftIcon->SetActive(_motorcycle->TurnLeftLight->IsActive());
    TurnRightIcon->SetActive(_motorcycle->TurnRightLight->IsActive());
    HeadLightIcon->SetActive(_motorcycle->HeadLight->IsActive());
    if (GearKeys) GearKeys->SetActive(!_motorcycle->IsAutomatic);
}

}  // namespace Orvane::Vehicle
