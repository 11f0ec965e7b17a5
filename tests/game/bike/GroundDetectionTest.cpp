/*
 * Checks how a ground type is found for an object or a place and which grip and track status
 * follow from it. The fixture prepares a module with asphalt and gravel, but each test initializes
 * it itself, since one of them needs the answers without it. Once initialized, the module answers
 * through the static calls of GroundDetection.
 */
#include "game/bike/ground/GroundDetection.h"

#include "engine/assets/Assets.h"
#include "game/driving/ground/ObjectGroundEntity.h"
#include "game/driving/ground/TerrainGroundEntity.h"
#include "support/EngineTest.h"

namespace Orvane::GroundDetectionSystem {
namespace {

using Zelvic::GroundConfig;
using Zelvic::GroundType;

GroundConfig Config(GroundType type, float stiffness) {
    GroundConfig config;
    config.GroundType = type;
    config.WheelStiffness = stiffness;
    return config;
}

class GroundDetectionTest : public Engine::EngineTest {
protected:
    GroundDetectionTest() {
        Module->Configs = {Config(GroundType::Asphalt, 1), Config(GroundType::Gravel, 0.5f)};
        Module->OffTrackGroundTypes = {GroundType::Gravel};
    }
    ~GroundDetectionTest() override {
        // The instance is reached through static calls and would otherwise stay for the next test.
        // Some tests never initialize one, hence the check.
        if (Zelvic::GroundDetection::Instance()) Module->Release();
    }
    // Gives -1 for an object without a ground entity, a value that no config here has.
    float StiffnessOf(const char* components, Engine::Vector3 place = {}) {
        const Engine::Object& object = Build(components);
        const Zelvic::IGroundEntity* entity = GroundDetection::GetGroundEntity(object);
        return entity ? entity->GetGroundConfig(place)->WheelStiffness : -1;
    }

    Engine::Share<GroundDetectionModule> Module = Engine::MakeShare<GroundDetectionModule>();
    Engine::Object& Race = Engine::Object::Create("Race");
};

TEST_F(GroundDetectionTest, WhatAnObjectIsMadeOfDecidesTheGrip) {
    Module->Initialize(Race);
    EXPECT_EQ(StiffnessOf(R"({ "ObjectGroundEntity": { "GroundType": "Gravel" } })"), 0.5f);
    // Sand has no config in this module, yet the answer is not empty: it grips like asphalt.
    EXPECT_EQ(StiffnessOf(R"({ "ObjectGroundEntity": { "GroundType": "Sand" } })"), 1);
    EXPECT_EQ(StiffnessOf("{}"), -1);
    EXPECT_TRUE(GroundDetection::IsOnTrack(GroundType::Asphalt));
    EXPECT_FALSE(GroundDetection::IsOnTrack(GroundType::Gravel));
}

TEST_F(GroundDetectionTest, TheFirstOfTwoEqualGroundsCounts) {
    // Added before Initialize, which reads the list. The stiffness of 9 would show up below if the
    // later entry won.
    Module->Configs.push_back(Config(GroundType::Asphalt, 9));
    Module->Initialize(Race);
    EXPECT_EQ(GroundDetection::GetGroundConfig(GroundType::Asphalt)->WheelStiffness, 1);
    // The duplicate is reported but does not keep the module from working.
    EXPECT_EQ(TakeProblems(), std::vector<std::string>{"Has duplicate type configs"});
}

// Without a module even gravel counts as on track. One GetGroundConfig gives null, while the one
// in Zelvic gives a config of the type that was asked for, so only callers of the first have to
// expect null. The three questions leave three reports.
TEST_F(GroundDetectionTest, WithoutARaceTheAnswersAreNeutral) {
    EXPECT_TRUE(GroundDetection::IsOnTrack(GroundType::Gravel));
    EXPECT_EQ(GroundDetection::GetGroundConfig(GroundType::Gravel), nullptr);
    EXPECT_EQ(Zelvic::GroundDetection::GetGroundConfig(GroundType::Sand, {})->GroundType,
              GroundType::Sand);
    EXPECT_EQ(TakeProblems().size(), 3u);
}

TEST_F(GroundDetectionTest, ACircuitsMapTellsWhereTheGravelBegins) {
    auto& terrain = Engine::Object::Create("Ground").Add<Zelvic::TerrainGroundEntity>();
    // The cells are 2 m wide and start at -2, so the map covers -2 to 2. The place (1, 1) lies in
    // cell (1 + 2) / 2 = 1.5, that is the second one both ways, and its height of 5 m plays no
    // part. Places at -2.5 and 2.5 are off the map and count as asphalt.
    terrain.SetMap({.Origin = {-2, -2}, .CellSize = 2, .Width = 2, .Runs = {1, 3, 4, 1}});
    const struct {
        Engine::Vector3 Place;
        GroundType Type;
    } cases[] = {
        {{-1, 0, -1}, GroundType::Asphalt},  {{-1, 0, 1}, GroundType::Asphalt},
        {{1, 5, 1}, GroundType::Gravel},     {{-2.5f, 0, 1}, GroundType::Asphalt},
        {{1, 0, 2.5f}, GroundType::Asphalt},
    };
    for (const auto& c : cases)
        EXPECT_EQ(terrain.TypeAt(c.Place), c.Type) << c.Place.X << ", " << c.Place.Z;
}

TEST_F(GroundDetectionTest, TheGamesGroundsAreComplete) {
    Engine::Assets::Open(Engine::AssetIndex::Scan("content", Problems));
    const auto module = Engine::Assets::Get<Engine::DataAsset>("vehicle/Grounds");
    // The game's own module is initialized in place of the fixture's. The cast to a reference
    // throws if the asset is of another kind, so the test fails at once.
    dynamic_cast<const GroundDetectionModule&>(*module).Initialize(Race);
    for (const GroundType type : {GroundType::Asphalt, GroundType::Ground, GroundType::Gravel,
                                  GroundType::Rumble, GroundType::Concrete, GroundType::Path})
        EXPECT_EQ(GroundDetection::GetGroundConfig(type)->GroundType, type);
    EXPECT_FALSE(GroundDetection::IsOnTrack(GroundType::Ground));
    EXPECT_TRUE(GroundDetection::IsOnTrack(GroundType::Rumble));
}

}  // namespace
}  // namespace Orvane::GroundDetectionSystem
