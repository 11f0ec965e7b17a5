/*
 * Switches the gantry's lamps by changing two colours of their glass material. OnCreated finds
 * that material and notes its glow, which Switch needs later to light it again. In a model without
 * such glass Switch does nothing.
 */
#include "game/race_presentation/environment/GantryLamps.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(GantryLamps);

namespace {

constexpr std::string_view GlassName = "Light";  // in the model; no other lamp has it
constexpr Engine::Color LitGlass{1, 1, 1, 1};
constexpr Engine::Color DarkGlass{0.3f, 0.3f, 0.3f, 1};  // or it would vanish in its housing
constexpr Engine::Color NoGlow{0, 0, 0, 1};

}  // namespace

void GantryLamps::OnCreated() {
    // The shared materials are only searched by name; the one at the same index in Materials is
    // what gets changed. Should several match, the last is kept.
    for (auto* part : GetObject().GetAllBelow<Engine::MeshRenderer>())
        for (std::size_t i = 0; i < part->SharedMaterials().size(); ++i)
            if (part->SharedMaterials()[i]->Name == GlassName) _glass = part->Materials()[i];
    if (!_glass) return;
    // Read before the lamps are switched off, since that overwrites the emission with black and
    // the model's own glow would be lost.
    _glow = _glass->Shade("_EmissionColor");
    Switch(false);
}

void GantryLamps::Switch(bool areOn) {
    if (!_glass) return;
    _glass->Set("_BaseColor", areOn ? LitGlass : DarkGlass);
    _glass->Set("_EmissionColor", areOn ? _glow : NoGlow);
}

}  // namespace Orvane::Race
