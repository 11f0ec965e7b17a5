/*
 * Lists, for each kind of surface, the properties that it has with their types and defaults. The
 * tables are built at compile time, and PropertiesOf picks one by the surface, so a new property
 * needs only a new row in its table.
 */
#include "engine/render/Surface.h"

namespace Engine {
namespace {

constexpr Color Black{0, 0, 0, 1};
constexpr SurfaceProperty BaseColor{"_BaseColor", true, {}};
// Black, so that a surface gives off no light of its own until somebody sets this.
constexpr SurfaceProperty Emission{"_EmissionColor", true, Black};

// Shared by World, Glass, Unlit and Decal, which have nothing beyond the two common colours.
constexpr SurfaceProperty Plain[] = {BaseColor, Emission};
// For a number only the first component counts: {0.6f} puts 0.6 into R.
constexpr SurfaceProperty Paint[] = {BaseColor, Emission, {"_Gloss", false, {0.6f}}};
// Paint's three properties and two more; a change to the gloss default in one table does not reach
// the others.
constexpr SurfaceProperty Number[] = {BaseColor,
                                      Emission,
                                      {"_Gloss", false, {0.6f}},
                                      {"_Tilling", false, {0}},
                                      {"_SerieID", false, {0}}};
constexpr SurfaceProperty Pack[] = {
    BaseColor, Emission, {"_Gloss", false, {0.6f}}, {"_UpgradeTransition", false, {0}}};
// Has no emission, unlike the painted surfaces. The overall wetness starts at 0, while those of
// puddles and skid marks start at 1.
constexpr SurfaceProperty Track[] = {BaseColor,
                                     {"_Wetness", false, {0}},
                                     {"_Puddles_Wetness", false, {1}},
                                     {"_Skidmarks_Wetness", false, {1}},
                                     {"_Smear_X", false, {0}},
                                     {"_Smear_Z", false, {0}},
                                     {"_Way", false, {0}}};
// Takes its three colours in place of a base colour, but keeps the emission.
constexpr SurfaceProperty ScreenColors[] = {{"_Color1", true, {0.10f, 0.11f, 0.14f, 1}},
                                            {"_Color2", true, {0.20f, 0.22f, 0.27f, 1}},
                                            {"_Color3", true, {0.36f, 0.39f, 0.46f, 1}},
                                            Emission};
// The four amounts start at 0, so the lines are empty until they are set.
constexpr SurfaceProperty FillLines[] = {
    {"_FillAmountPlayerA", false, {0}},      {"_FillAmountPlayerB", false, {0}},
    {"_FillAmountOpponentA", false, {0}},    {"_FillAmountOpponentB", false, {0}},
    {"_Color1", true, {1, 0.42f, 0.10f, 1}}, {"_Color2", true, {0.36f, 0.62f, 0.95f, 1}}};
// Numbers only, with neither base colour nor emission; all at 0 by default.
constexpr SurfaceProperty Element[] = {
    {"_Greyness", false, {0}}, {"_Flash", false, {0}}, {"_Shine", false, {0}}};
constexpr SurfaceProperty Particle[] = {
    BaseColor, {"_Glow", false, {0}}, {"_Softness", false, {1}}};
constexpr SurfaceProperty Sky[] = {{"_ZenithColor", true, {0.24f, 0.44f, 0.70f, 1}},
                                   {"_HorizonColor", true, {0.93f, 0.84f, 0.74f, 1}},
                                   {"_GroundColor", true, {0.62f, 0.62f, 0.60f, 1}},
                                   {"_SunColor", true, {1, 0.82f, 0.55f, 1}},
                                   {"_CloudColor", true, {1, 0.95f, 0.90f, 1}},
                                   {"_Clouds", false, {0.35f}}};

}  // namespace

// The span points into the constant tables above, so it stays valid for the whole run and nobody
// has to free it.
std::span<const SurfaceProperty> PropertiesOf(Surface surface) {
    // There is no default case, so that a compiler with switch warnings on can point out a surface
    // that was added to the enum but not here.
    switch (surface) {
        case Surface::Paint:
            // Qualified, this is the table above; the enumerator of the same name is reached only
            // through Surface::.
            return Engine::Paint;
        case Surface::Number:
            return Engine::Number;
        case Surface::Pack:
            return Engine::Pack;
        case Surface::Track:
            return Engine::Track;
        case Surface::Screen:
            return Engine::ScreenColors;
        case Surface::FillLines:
            return Engine::FillLines;
        case Surface::Element:
            return Engine::Element;
        case Surface::Particle:
            return Engine::Particle;
        case Surface::Sky:
            return Engine::Sky;
        case Surface::World:
        case Surface::Glass:
        case Surface::Unlit:
        case Surface::Decal:
            return Plain;
    }
    // Reached only by a value outside the enum, which gets no properties.
    return {};
}

}  // namespace Engine
