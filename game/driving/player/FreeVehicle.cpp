/*
 * Feeds the keyboard to the CarController on the same object. The controls are bound while the
 * program's statics are set up. The getters read them afresh at each call, so no input is kept
 * here.
 */
#include "game/driving/player/FreeVehicle.h"

#include <algorithm>

#include "engine/input/NamedControls.h"
#include "engine/scene/Register.h"
#include "game/driving/controllers/CarController.h"

namespace Zelvic {

REGISTER_COMPONENT(FreeVehicle);

namespace {

using Engine::Key;
using Engine::NamedControls;

[[maybe_unused]] const bool isBound = NamedControls::Bind(
    {{.Name = "Horizontal", .Up = {Key::D, Key::Right}, .Down = {Key::A, Key::Left}},
     {.Name = "Vertical", .Up = {Key::W, Key::Up}, .Down = {Key::S, Key::Down}},
     {.Name = "HandBrake", .Up = {Key::Space}}});

}  // namespace

float FreeVehicle::Acceleration() const {
    return std::max(NamedControls::Axis("Vertical"), 0.0f);
}
// The same axis with its sign turned: a value of -0.4 gives 0.4 here and 0 from Acceleration().
float FreeVehicle::BrakeReverse() const {
    return std::max(-NamedControls::Axis("Vertical"), 0.0f);
}
float FreeVehicle::Horizontal() const {
    return NamedControls::Axis("Horizontal");
}
bool FreeVehicle::HandBrake() const {
    return NamedControls::IsHeld("HandBrake");
}

void FreeVehicle::OnStarted() {
    auto* car = GetObject().Get<CarController>();
    // Only an empty place is taken, so a driver set before the start stays.
    if (car && !car->CarControl) car->CarControl = this;
}

void FreeVehicle::OnDestroyed() {
    auto* car = GetObject().Get<CarController>();
    // Whoever has taken over since must not be cut off.
    if (car && car->CarControl == this) car->CarControl = nullptr;
}

}  // namespace Zelvic
