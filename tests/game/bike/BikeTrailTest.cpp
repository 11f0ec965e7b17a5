/*
 * Checks how the pace mode colours the ribbon and starts or stops the flames, on an object built
 * from a short description.
 */
#include "game/bike/visuals/BikeTrail.h"

#include "game/core/constants/UIColors.h"
#include "support/EngineTest.h"

namespace Orvane::Race {
namespace {

class BikeTrailTest : public Engine::EngineTest {};

TEST_F(BikeTrailTest, TheRibbonShowsThePaceAndAnAttackBlazes) {
    Engine::Object& object = Build(R"({
        "BikeTrail": { "TrailRenderer": ".", "AttackParticleSystem": "Flames" },
        "TrailRenderer": { "Colors": ["#FFFFFF80", "#FFFFFF00"] },
        "children": [ { "name": "Flames", "ParticleSystem": { "PlaysAtStart": false } } ] })");
    auto& trail = *object.Get<BikeTrail>();
    auto& ribbon = *object.Get<Engine::TrailRenderer>();
    const auto& flames = *object.GetBelow<Engine::ParticleSystem>();
    // Read before the first change, since the mode may replace the hue but not the opacity: 0x80
    // stays about 0.5 at the head and 0 at the tail.
    const float opacity = ribbon.Colors.At(0).A;

    trail.AssignColor(PaceMode::Attack);
    EXPECT_EQ(ribbon.Colors.At(0), UIColors::AttackModeColor.WithAlpha(opacity));
    EXPECT_EQ(ribbon.Colors.At(1), UIColors::AttackModeColor.WithAlpha(0));
    EXPECT_TRUE(flames.IsPlaying());
    trail.AssignColor(PaceMode::Push);
    EXPECT_FALSE(flames.IsPlaying());

    // A ribbon without colours gets none, and then even an attack does not light the flames.
    ribbon.Colors = {};
    trail.AssignColor(PaceMode::Attack);
    EXPECT_TRUE(ribbon.Colors.IsEmpty());
    EXPECT_FALSE(flames.IsPlaying());

    trail.EnableTrail(false);
    EXPECT_FALSE(ribbon.IsDrawing);
}

}  // namespace
}  // namespace Orvane::Race
