/*
 * Turns a box on the track into a switch for the riding stance. When created, the component makes
 * sure that the box is a trigger; a collider that then enters hands the zone's stance to the
 * selector on its parent, which passes it to the rider's animation. Nothing here answers to
 * leaving the box, so the stance lasts until another zone sets a different one.
 */
#include "game/bike/riders/AnimatorLayerTrigger.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/physics/BoxCollider.h"
#include "engine/render/LineColors.h"
#include "engine/render/WorldLines.h"
#include "engine/scene/Register.h"
#include "game/bike/riders/AnimatorLayerSelector.h"

namespace Orvane::Vehicle {

REGISTER_COMPONENT(AnimatorLayerSelector);
REGISTER_COMPONENT(AnimatorLayerTrigger);

void AnimatorLayerTrigger::OnCreated() {
    auto* zone = GetObject().Get<Engine::BoxCollider>();
    if (!zone || zone->IsTrigger()) return;
    Engine::Log::Warning(
        fmt::format("[AnimatorLayerTrigger] BoxCollider on {} is not set to "
                    "Trigger! Enabling it automatically.",
                    GetObject().Name()));
    zone->SetTrigger(true);
}

void AnimatorLayerTrigger::OnTriggerEntered(Engine::Collider& other) {
    // Looks one level up and no further: a selector on the collider's own object or on a
    // grandparent is not found, and the contact is ignored.
    const Engine::Object* parent = other.GetObject().Parent();
    auto* selector = parent ? parent->Get<AnimatorLayerSelector>() : nullptr;
    if (selector) selector->SwitchCurrentLayer(_riderStance);
}

void AnimatorLayerTrigger::DrawLines(Engine::WorldLines& lines) const {
    const auto* zone = GetObject().Get<Engine::BoxCollider>();
    if (!zone) return;
    const bool isBalance = _riderStance == RiderStance::Balance;
    lines.AddBox({GetObject().Position(), GetObject().Rotation()}, zone->Box(),
                 isBalance ? Engine::LineColors::Yellow : Engine::LineColors::SkyBlue);
}

}  // namespace Orvane::Vehicle
