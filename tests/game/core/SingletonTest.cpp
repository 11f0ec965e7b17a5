/*
 * Checks that a second singleton loses its component but not its object, and that the place is
 * free again once the holder is destroyed. Awakenings counts the instances that really took the
 * place.
 */
#include "game/core/utils/Singleton.h"

#include "engine/scene/Register.h"
#include "support/EngineTest.h"

namespace Orvane::Utils {
namespace {

class Marshal : public Singleton<Marshal> {
public:
    void AwakeSingleton() override { ++Awakenings; }
    static inline int Awakenings = 0;

private:
    BOOST_DESCRIBE_CLASS(Marshal, (Singleton<Marshal>), (), (), ())
};
REGISTER_COMPONENT(Marshal);

using SingletonTest = Engine::EngineTest;

TEST_F(SingletonTest, ThereIsOneAtATime) {
    // The counter is static and outlives the objects, so it has to start from zero here.
    Marshal::Awakenings = 0;
    Engine::Object& first = Build(R"({ "name": "a", "Marshal": { "DontDestroyOnLoad": true } })");
    Engine::Object& second = Build(R"({ "name": "b", "Marshal": {} })");
    EXPECT_EQ(Marshal::Instance(), first.Get<Marshal>());
    EXPECT_EQ(first.Scene(), &Engine::Scenes::Surviving());
    EXPECT_EQ(second.Get<Marshal>(), nullptr);
    EXPECT_TRUE(second.IsAlive());
    EXPECT_EQ(Marshal::Awakenings, 1);

    // No frame runs before the next check, so the instance must be given up at once.
    first.Destroy();
    EXPECT_EQ(Marshal::Instance(), nullptr);
    Engine::Object& third = Build(R"({ "name": "c", "Marshal": {} })");
    EXPECT_EQ(Marshal::Instance(), third.Get<Marshal>());
    EXPECT_EQ(Marshal::Awakenings, 2);
}

}  // namespace
}  // namespace Orvane::Utils
