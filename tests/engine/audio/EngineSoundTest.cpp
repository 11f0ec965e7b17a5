/*
 * Checks how engine loops are mixed for a speed and a load, first through VolumeOf alone and then
 * on a whole bike. The bike is built from a template whose child uses the BikeEngine sound. Frames
 * then run, and an Ear on the main stage shows what came out after each change of kind, pause or
 * reading.
 */
#include "engine/audio/EngineSound.h"

#include <cmath>

#include "engine/scene/Register.h"
#include "engine/scene/Template.h"
#include "support/Ear.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

TEST(EngineLoop, LoopsBlendBySpeedAndLoad) {
    const std::vector<EngineLoop> loops = {
        {.Speed = 1000}, {.Speed = 4000}, {.Speed = 1000, .IsPulling = true}};
    // Loops share by power, so that the squares of their volumes add up to 1. A speed of 2000 is
    // one octave from both 1000 and 4000, which gives each half the power and a volume of 0.707.
    const float half = std::sqrt(0.5f);
    const struct {
        const char* Name;
        float Speed, Load;
        std::vector<float> Volumes;
    } cases[] = {
        {"at a loop's own speed", 1000, 0, {1, 0, 0}},
        {"half way, in octaves", 2000, 0, {half, half, 0}},
        {"slower than all", 500, 0, {1, 0, 0}},
        {"faster than all", 9000, 0, {0, 1, 0}},
        {"pulling, with one loop for it", 4000, 1, {0, 0, 1}},
        {"half a load", 1000, 0.5f, {half, 0, half}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        for (std::size_t i = 0; i < loops.size(); ++i)
            EXPECT_NEAR(VolumeOf(loops[i], loops, c.Speed, c.Load), c.Volumes[i], 1e-5f) << i;
    }
}

// Stands in for a real engine: it reports whatever the test last put into Readings. It is
// registered so that the template below can name it.
struct Motor : Component, IEngine {
    EngineReadings ReadEngine() const override { return Readings; }
    EngineReadings Readings{.Speed = 3000, .Load = 1};
    BOOST_DESCRIBE_CLASS(Motor, (Component), (), (), ())
};
REGISTER_COMPONENT(Motor);

class EngineSoundTest : public EngineTest {};

TEST_F(EngineSoundTest, TheBikesMotorIsHeardThroughItsKindsVolume) {
    Restart("content");
    const auto output = MakeShare<Ear>();
    AudioStage::Main() = AudioStage(output);
    Object& bike = Build(
        R"({ "name": "Bike", "Motor": {}, "children": [ { "name": "Sound", "use": "sounds/BikeEngine" } ] })");
    bike.SurviveSceneLoads();
    EngineReadings& motor = bike.Get<Motor>()->Readings;
    auto& sound = *bike.GetBelow<EngineSound>();
    sound.Init();
    FrameLoop::RunFor(1);
    TakeProblems();  // the first scene has parts that only the game knows
    EXPECT_TRUE(output->Heard.empty()) << "before it knows its volume";

    // The groups have no parent, so -20 decibels leave Theirs with a gain of 0.1 and Mine with 1.
    AudioMixer mixer({{"Mine"}, {"Theirs"}});
    mixer.SetFloat("TheirsVolume", -20);
    for (const auto& player : sound.Players())
        player->Init(mixer.FindGroup("Mine"), mixer.FindGroup("Theirs"));
    Frame();
    EXPECT_NEAR(output->Loudness(), 1, 0.01f);
    // The clip's name carries the speed it was recorded at from the seventh character on. A loop
    // of 4000 has to play at a pitch of 0.75 to sound like 3000.
    for (const HeardSound& heard : output->Heard)
        EXPECT_FLOAT_EQ(heard.Pitch * std::stof(heard.Clip->Name().substr(6)), 3000);

    sound.SetKind(EngineSoundKind::Opponent);
    Frame();
    EXPECT_NEAR(output->Loudness(), 0.1f, 0.001f);

    sound.Players()[0]->Pause();
    Frame();
    EXPECT_TRUE(output->Heard.empty());
    sound.Players()[0]->Resume();
    motor.IsChangingGear = true;
    Frame();
    EXPECT_EQ(output->Heard.back().Clip->Name(), "GearChange");
    // This takes the defaults of EngineReadings, not the speed of 3000 and full load that Motor
    // starts with.
    motor = {};
    FrameLoop::RunFor(1);
    EXPECT_LT(output->Loudness(), 0.001f) << "switched off";
}

}  // namespace
}  // namespace Engine
