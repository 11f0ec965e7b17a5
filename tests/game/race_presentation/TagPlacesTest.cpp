/*
 * Checks the layout of riders' name tags with plain numbers: how far each is lifted above its
 * head, and where its right end lies near the map.
 */
#include "game/race_presentation/hud/TagPlaces.h"

#include <gmock/gmock.h>

namespace Orvane::Race::UI {
namespace {

TEST(TagPlacesTest, TagsCoverNeitherRidersNorEachOther) {
    struct Case {
        const char* Name;
        std::vector<TagPlace> Places;
        std::vector<float> Lifts;
    };
    // Lifts add to the head's height. In "the nearest one lowest" the tags stand at 100 + 62 = 162
    // and 140 + 86 = 226, which is 64 apart: the tag's height of 56 and a gap of 8. Below the map
    // the upper one stands at 336, so its top at 392 keeps the same gap to the edge at 400.
    const Case cases[] = {
        {"over the horizon", {{{0, 100}, 150, 5}}, {62}},
        {"on a hill", {{{0, 200}, 150, 5}}, {28}},
        {"far below a high camera", {{{0, 0}, 900, 50}}, {240}},
        {"the nearest one lowest", {{{0, 140}, 150, 30}, {{50, 100}, 150, 5}}, {86, 62}},
        {"side by side", {{{0, 140}, 150, 30}, {{300, 100}, 150, 5}}, {28, 62}},
        {"a whole pack",
         {{{0, 150}, 150, 1}, {{0, 150}, 150, 2}, {{0, 150}, 150, 3}},
         {28, 92, 156}},
        {"below the map", {{{450, 250}, 450, 5}, {{450, 200}, 450, 9}}, {22, 136}},
        {"close below the map", {{{450, 390}, 400, 5}, {{450, 380}, 400, 9}}, {-118, -44}},
        {"below one who would cover the map",
         {{{150, 250}, 320, 5}, {{300, 250}, 330, 9}},
         {22, 86}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.Name);
        const Engine::Rect map{{300, 400}, {600, 700}};
        EXPECT_EQ(LiftTags(c.Places, {212, 56}, {map}), c.Lifts);
    }
}

TEST(TagPlacesTest, ATagHangsBesideTheMapWhereItWouldLieOnAFaceBelowIt) {
    struct Case {
        const char* Name;
        Engine::Vector2 Head;
        float RightEnd;
    };
    // The tag that gives way ends at 292, the gap of 8 left of the map's edge at 300.
    const Case cases[] = {
        {"room below the map", {250, 300}, 600},
        {"close below its edge", {250, 310}, 292},
        {"below the map itself", {300, 310}, 600},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.Name);
        EXPECT_EQ(RightEndOf(c.Head, {212, 56}, 600, {{{300, 400}, {600, 700}}}), c.RightEnd);
    }
}

}  // namespace
}  // namespace Orvane::Race::UI
