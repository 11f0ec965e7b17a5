/*
 * Tests how materials and blocks of property values store what is set by name. A material takes a
 * value if its surface has that property with that type, and a copy shares no later change with
 * its source. A block's revision tells whether its values may differ from another's.
 */
#include "engine/render/Material.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(Material, KnowsOnlyThePropertiesOfItsSurface) {
    Material track(Surface::Track, "Asphalt");
    EXPECT_TRUE(track.Has("_Wetness"));
    EXPECT_FALSE(track.Has("_Tilling"));
    // A name that the surface lacks is ignored without an error, and reads as 0 afterwards.
    track.Set("_Tilling", 12.0f);
    track.Set("_Wetness", Color{1, 0, 0, 1});  // a number, not a colour
    EXPECT_EQ(track.Number("_Tilling"), 0);
    EXPECT_EQ(track.Number("_Wetness"), 0);
    EXPECT_EQ(track.Number("_Puddles_Wetness"), 1) << "untouched, it has the surface's own value";
}

TEST(Material, ACopyGoesItsOwnWay) {
    const Share<Material> livery = MakeShare<Material>(Surface::Paint, "Livery");
    livery->Set("_BaseColor", Color{1, 0, 0, 1});
    const Share<Material> copy = livery->Copy();
    copy->Set("_BaseColor", Color{0, 0, 1, 1});
    EXPECT_EQ(livery->Shade("_BaseColor"), (Color{1, 0, 0, 1}));
    EXPECT_EQ(copy->Name, "Livery");
}

TEST(PropertyValues, AFreshBlockIsNeverTakenForTheLastOne) {
    PropertyValues dim, bright;  // as game code makes one for every frame
    dim.Set("_EmissionColor", Color{0.2f, 0.2f, 0.2f, 1});
    bright.Set("_EmissionColor", Color{1, 1, 1, 1});
    // Both blocks have had one Set, so a plain count of changes would be equal here. A copy holds
    // the same values and may keep the revision.
    EXPECT_NE(dim.Revision(), bright.Revision());
    const PropertyValues copy = bright;
    EXPECT_EQ(copy.Revision(), bright.Revision());
}

}  // namespace
}  // namespace Engine
