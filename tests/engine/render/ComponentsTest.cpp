/*
 * Tests cameras, models with levels of detail, particles and trails as components of scene
 * objects. A test creates objects, adds components, lets time pass with Frame or FrameLoop::RunFor
 * and then looks at what came of it: positions, textures, or the vertices and indices gathered in
 * World::Main().Effects. Those buffers hold the latest frame's effects, so they are read only
 * after a frame has run.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/render/Camera.h"
#include "engine/render/Display.h"
#include "engine/render/LodGroup.h"
#include "engine/render/ModelInstance.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/TrailRenderer.h"
#include "engine/scene/Object.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

class RenderComponentsTest : public EngineTest {
protected:
    /// Two levels of a wheel under a fork, all of one triangle each.
    static Share<Model> MakeModel() {
        Share<Mesh> mesh = MakeShare<Mesh>();
        mesh->AddBox({}, Vector3::One, {});
        ModelFile file;
        // Parent is an index into this same list and Mesh one into Meshes, so both wheels share
        // one mesh. Apart from the endings _LOD0 and _LOD1 the two nodes are alike; the levels
        // come from the names.
        file.Nodes = {{.Name = "Fork"},
                      {.Name = "Wheel_F_LOD0", .Parent = 0, .Position = {0, 0, 1}, .Mesh = 0},
                      {.Name = "Wheel_F_LOD1", .Parent = 0, .Position = {0, 0, 1}, .Mesh = 0}};
        file.Meshes = {mesh};
        return MakeShare<Model>(std::move(file));
    }
};

TEST_F(RenderComponentsTest, TheCameraTellsWhereThingsAppear) {
    Object& object = Object::Create("Camera");
    object.SetTag("MainCamera");
    // This camera is added first but has no tag, so Main must go by the tag and not by the order
    // of creation.
    Object::Create("Other").Add<Camera>();
    Camera& camera = object.Add<Camera>();
    EXPECT_EQ(Camera::Main(), &camera);
    camera.FieldOfView = 90;
    // With 90 degrees, half the picture's height at a depth of 10 is 10. A point 5 up is therefore
    // at 0.75 of the height, and 720 of 960 pixels; X is the middle of 540. Z keeps the depth, and
    // turns negative behind the camera.
    const Vector3 above = camera.WorldToScreen({0, 5, 10});
    EXPECT_NEAR(above.X, 270, 0.01f);
    EXPECT_NEAR(above.Y, 720, 0.01f) << "pixels count from the bottom";
    EXPECT_NEAR(above.Z, 10, 0.001f);
    EXPECT_LT(camera.WorldToViewport({0, 0, -10}).Z, 0) << "behind";
    const Vector3 point{-1, 2, 7};
    // The depth in Z is what lets a viewport position be turned back into a point.
    EXPECT_LT(Distance(camera.ViewportToWorld(camera.WorldToViewport(point)), point), 1e-4f);
}

// The main camera is the far one, so the result must come from whichever camera is closest. 10
// instead of 100 away makes the thing ten times as large. An empty culling mask sees nothing,
// which takes the close camera out of the count.
TEST_F(RenderComponentsTest, AThingIsAsLargeAsTheClosestCameraSeesIt) {
    Object& far = Object::Create("Far");
    far.SetTag("MainCamera");
    far.SetPosition({0, 0, -100});
    far.Add<Camera>();
    Object& thing = Object::Create("Thing");
    const float small = Camera::LargestHeight(thing, 1);
    Object& close = Object::Create("Close");
    close.SetPosition({0, 0, -10});
    Camera& camera = close.Add<Camera>();
    EXPECT_FLOAT_EQ(Camera::LargestHeight(thing, 1), 10 * small);
    camera.CullingMask = 0;
    EXPECT_FLOAT_EQ(Camera::LargestHeight(thing, 1), small);
}

TEST_F(RenderComponentsTest, ThePictureOfARestingCameraStays) {
    const Share<RenderTexture> picture = MakeShare<RenderTexture>();
    picture->FitsElement = true;
    Camera& camera = Object::Create("Camera").Add<Camera>();
    camera.Target = picture.Get();
    Frame();
    const TextureId drawn = picture->Texture();
    // A new size alone must not replace the texture: with the camera off nobody would draw into
    // the new one, and the last picture would be lost. Only enabling the camera again brings the
    // texture of 300 by 200.
    picture->Fit({300, 200});
    camera.SetEnabled(false);
    EXPECT_EQ(picture->Texture(), drawn);
    camera.SetEnabled(true);
    EXPECT_EQ(Display::Textures().SizeOf(picture->Texture()), TextureSize(300, 200));
}

TEST_F(RenderComponentsTest, AModelBecomesObjectsOnceAlsoInCopies) {
    Object& bike = Object::Create("Bike");
    bike.Add<ModelInstance>().Build(MakeModel());
    EXPECT_EQ(bike.Find("Fork/Wheel_F_LOD0")->Position(), Vector3(0, 0, 1));
    ASSERT_NE(bike.Get<LodGroup>(), nullptr);

    // The copy brings along both the built children and the ModelInstance. One child shows that
    // the copied instance did not build the model a second time.
    Object& copy = bike.Copy();
    EXPECT_EQ(copy.Children().size(), 1u);
    const LodLevel& finest = copy.Get<LodGroup>()->Levels()[0];
    ASSERT_EQ(finest.Renderers.size(), 1u);
    // The renderers listed in the copied group must be the copy's own; otherwise it would switch
    // the levels of the original.
    EXPECT_TRUE(finest.Renderers[0]->GetObject().IsBelow(copy));
    EXPECT_TRUE(finest.Renderers[0]->Mesh());

    bike.SetActive(false);
    bike.SetPosition({10, 0, 0});
    EXPECT_EQ(MeshRenderer::WorldBoundsBelow(bike).Center(), Vector3(10, 0, 1))
        << "inactive ones count";
}

TEST_F(RenderComponentsTest, SomethingPlainStandsWhereAModelIsMissing) {
    Object& bike = Build(R"({ "name": "Bike", "ModelInstance": { "Model": "models/None" } })");
    // The missing asset is reported twice, yet the object must still get something with bounds to
    // show.
    EXPECT_EQ(TakeProblems().size(), 2u) << "the asset, and who wanted it";
    Frame();
    EXPECT_FALSE(MeshRenderer::WorldBoundsBelow(bike).IsEmpty());
}

TEST_F(RenderComponentsTest, ParticlesStayWhereTheyWereEmitted) {
    ParticleSystem& smoke = Object::Create("Smoke").Add<ParticleSystem>();
    // Keeps the system from emitting by itself, so that the particle below is the only one
    // counted.
    smoke.PlaysAtStart = false;
    smoke.Emit({.Position = {1, 0, 0}, .Lifetime = 0.5f});
    smoke.GetObject().SetPosition({50, 0, 0});
    FrameLoop::RunFor(0.1);
    EXPECT_EQ(smoke.CountFlying(), 1u);
    // One particle is a quad of four corners. Their Position is where it was emitted, although the
    // object has moved to x = 50.
    ASSERT_EQ(World::Main().Effects.Vertices.size(), 4u);
    EXPECT_EQ(World::Main().Effects.Vertices[0].Position, Vector3(1, 0, 0));
    FrameLoop::RunFor(0.5);
    EXPECT_EQ(smoke.CountFlying(), 0u);
}

TEST_F(RenderComponentsTest, AFastEffectLeavesNoGaps) {
    ParticleSystem& spray = Object::Create("Spray").Add<ParticleSystem>();
    spray.StartSpeed = {};
    spray.Rate = 500;  // at least five a frame
    // The object jumps 1 m per frame. Particles emitted only at its place would leave gaps of 1 m;
    // spread along the way, five a frame lie about 0.2 m apart.
    for (const float x : {0.0f, 1.0f, 2.0f, 3.0f}) {
        spray.GetObject().SetPosition({x, 0, 0});
        Frame();
    }
    std::vector<float> places;
    for (const EffectVertex& corner : World::Main().Effects.Vertices)
        places.push_back(corner.Position.X);
    std::ranges::sort(places);
    // More than four corners means more than one particle, without which the gaps below would
    // prove nothing.
    ASSERT_GT(places.size(), 4u);
    EXPECT_GT(places.back(), 2.7f);
    for (std::size_t i = 1; i < places.size(); ++i)
        EXPECT_LT(places[i] - places[i - 1], 0.25f);
}

TEST_F(RenderComponentsTest, AStoppedEffectEndsWithAllBelowIt) {
    Object& root = Object::Create("Effect");
    ParticleSystem& above = root.Add<ParticleSystem>();
    ParticleSystem& below = Object::Create("Sparks", root).Add<ParticleSystem>();
    for (ParticleSystem* system : {&above, &below}) {
        system->Rate = 100;
        system->IsLooping = false;
        system->Duration = 0.5f;
        system->StartLifetime = {0.1f, 0.1f};
    }
    FrameLoop::RunFor(0.3);
    EXPECT_GT(below.CountFlying(), 0u);
    above.Stop();
    EXPECT_FALSE(below.IsPlaying());
    above.Play();
    EXPECT_TRUE(below.IsPlaying());
    // Emission lasts 0.5 s and a particle 0.1 s, so after 0.6 s nothing should fly any more.
    FrameLoop::RunFor(0.7);
    EXPECT_EQ(above.CountFlying() + below.CountFlying(), 0u) << "it has played to its end";
}

TEST_F(RenderComponentsTest, AClearedTrailBeginsAtThePresentPlace) {
    Object& viewer = Object::Create("Camera");
    viewer.Add<Camera>();
    viewer.SetPosition({0, 50, 0});  // from close by, bends would be drawn finer
    Object& bike = Object::Create("Bike");
    TrailRenderer& trail = bike.Add<TrailRenderer>();
    // Long enough that no part of the trail fades during the test and changes the count.
    trail.FadeSeconds = 10;
    for (int i = 0; i < 5; ++i) {
        bike.SetPosition({0, 0, float(i)});
        Frame();
    }
    // Five places make four quads, with six indices each.
    EXPECT_EQ(World::Main().Effects.Indices.size(), 24u) << "a quad between each two places";
    // The move comes before Clear, so the trail starts anew at x = 100. A single place gives no
    // quad, hence no vertices.
    bike.SetPosition({100, 0, 0});
    trail.Clear();
    Frame();
    EXPECT_TRUE(World::Main().Effects.Vertices.empty()) << "nothing leads there from the old place";
}

}  // namespace
}  // namespace Engine
