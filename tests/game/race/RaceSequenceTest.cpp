#include <cmath>

#include "engine/scene/Register.h"
#include "game/race/state/RaceSequenceBase.h"
#include "support/EngineTest.h"

namespace Orvane::Race {
namespace {

float secondsToldToTheTeams = 0;

struct Ticking : State {
    void Tick(float deltaTime) override { secondsToldToTheTeams += deltaTime; }
};

struct Course : RaceSequenceBase {
    void Load() override { Begin().States = {Engine::MakeShare<Ticking>()}; }
    BOOST_DESCRIBE_CLASS(Course, (RaceSequenceBase), (), (), ())
};
REGISTER_COMPONENT(Course);

class RaceSequenceTest : public Engine::EngineTest {};

// Otherwise the computer's teams decide more often on a fast machine than on a slow one.
TEST_F(RaceSequenceTest, TheRaceTakesAsLongAtAnyFrameRate) {
    Build("{}").Add<Course>().Load();
    Frame();  // starts the state
    for (const int frameRate : {30, 50, 60}) {
        SCOPED_TRACE(frameRate);
        secondsToldToTheTeams = 0;
        for (int frame = 0; frame < frameRate; ++frame)
            Engine::FrameLoop::RunFrame(1.0 / frameRate);
        EXPECT_NEAR(secondsToldToTheTeams, 1, 0.001f);
    }
}

}  // namespace
}  // namespace Orvane::Race
