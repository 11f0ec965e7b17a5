/*
 * Dresses bikes and riders from the real content and checks what they wear afterwards. The fixture
 * opens the content, registers the loading service and builds a VisualLoaderManager with its
 * databases, together with a stage to put bikes on. Loads are tasks that go on from frame to
 * frame, so a test calls WaitFor() before it looks at a result. Worn() then gathers the addresses
 * of the pictures on the matching materials, by which the tests tell one look from another.
 */
#include <set>

#include "engine/base/Join.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/ModelInstance.h"
#include "game/core/assets/CachedAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/looks/VisualLoaderManager.h"
#include "support/EngineTest.h"

namespace Orvane::Vehicle {
namespace {

using Engine::Material;
using Engine::Object;
using Engine::Share;

class VisualLoaderTest : public Engine::EngineTest {
protected:
    VisualLoaderTest() {
        // The order matters: the manager below names its databases by their addresses in the
        // content, and the loading service has to be in place before anything is loaded through
        // it.
        Engine::Assets::Open(Engine::AssetIndex::Scan("content", Problems));
        Service::ServiceLocator::Current().RegisterOrReplace<AssetLoading::IAssetLoadingService>(
            Engine::MakeShare<AssetLoading::CachedAssetLoadingService>());
        Looks = Build(R"({ "name": "Looks", "VisualLoaderManager": {
                     "VehicleDatabase": "vehicle/Vehicles", "PilotHelmetDatabase": "vehicle/Helmets" } })")
                    .Get<VisualLoaderManager>();
        Stage = &Object::Create("Stage").Add<VisualLoader>();
    }
    template <class T>
    void WaitFor(const Engine::Task<T>& task) {
        // The limit turns a load that never ends into a failed test instead of a test that hangs.
        // A failed ASSERT leaves only this helper, not the test that called it.
        for (int frame = 0; frame < 1000 && !task.IsDone(); ++frame)
            Frame();
        ASSERT_TRUE(task.IsDone());
    }
    /// The addresses of what is worn in such slots, each once, on objects whose names contain
    /// `owner`.
    std::set<std::string> Worn(Object& root, std::string_view owner, std::string_view slot) {
        // A set, so the same picture on several levels of detail counts once. A level that was
        // left out shows up as a second address.
        std::set<std::string> pictures;
        // The rider below is dressed while inactive, so the search has to reach hidden objects
        // too. An empty owner or slot is found in every name and so leaves nothing out.
        for (Engine::MeshRenderer* renderer : root.GetAllBelow<Engine::MeshRenderer>(true))
            if (renderer->GetObject().Name().find(owner) != std::string::npos)
                for (const Share<Material>& material : renderer->SharedMaterials())
                    if (material->Name.find(slot) != std::string::npos)
                        pictures.insert(material->ColorPicture()->Address());
        return pictures;
    }
    using Names = std::set<std::string>;

    Engine::Ref<VisualLoaderManager> Looks;
    Engine::Ref<VisualLoader> Stage;
};

TEST_F(VisualLoaderTest, APlateHasRoomForItsWholeNumber) {
    const auto bike = Engine::Assets::Get<Engine::Model>("models/bike/Bike");
    for (const Share<Engine::Mesh>& mesh : bike->Meshes)
        for (const Engine::MeshPart& part : mesh->Parts) {
            // Only the parts that carry the number are measured; a mesh without one is passed
            // over.
            if (part.Material != "Pilot_Numbers_MAT") continue;
            // The largest texture coordinate of the part, across or down. At exactly 1 the part
            // reaches the far edge of its picture; below that, a strip of the number would be cut
            // off.
            float reach = 0;
            for (std::uint32_t i = 0; i < part.IndexCount; ++i) {
                // The part owns a run of the mesh's indices, and each index leads to the
                // coordinates of one corner.
                const Engine::Vector2 place = mesh->TexCoords[mesh->Indices[part.FirstIndex + i]];
                reach = std::max({reach, place.X, place.Y});
            }
            EXPECT_EQ(reach, 1) << mesh->Name;
        }
}

TEST_F(VisualLoaderTest, ABikeWearsItsLiveryAndTyresOnAllLevels) {
    const auto load = Looks->LoadVisual(Stage, "Racer", "Emberline", 12);
    WaitFor(load);
    Object& bike = *load.Result();
    EXPECT_EQ(Stage->Body(), &bike);
    // A single address means that no level kept another livery.
    EXPECT_EQ(Worn(bike, "", "Livery"), Names{"models/bike/liveries/Emberline"});
    // The number 12 passed to LoadVisual() must arrive as the tiling on the plate of each level,
    // or the number would change with the distance.
    for (Engine::MeshRenderer* renderer : bike.GetAllBelow<Engine::MeshRenderer>(true))
        for (const Share<Material>& material : renderer->SharedMaterials())
            if (material->Name.find("Pilot_Numbers_MAT") != std::string::npos)
                EXPECT_EQ(material->Number("_Tilling"), 12);

    // Only the rear is changed. The front keeps the SOFT tyres that came with the load, so the two
    // wheels are set apart from each other.
    WaitFor(Looks->SetBikeTiresMaterials(&bike, TirePosition::REAR, TireType::HARD));
    EXPECT_EQ(Worn(bike, "Wheel_F", "Tyres"), Names{"models/bike/tyres/SOFT"});
    EXPECT_EQ(Worn(bike, "Wheel_R", "Tyres"), Names{"models/bike/tyres/HARD"});

    const auto other = Looks->LoadVisual(Stage, "Debug", "", 3);
    WaitFor(other);
    // After one more frame the first bike must have left the stage; only the new one may stand
    // there.
    Frame();
    EXPECT_EQ(Stage->GetObject().Children().size(), 1u);

    // A card that is newer than the game.
    const auto newer = Looks->LoadVisual(Stage, "Racer", "Nobody", 1);
    WaitFor(newer);
    // An unknown livery doesn't stop the load: the bike still comes, in one livery on all levels,
    // and the missing name is reported.
    EXPECT_EQ(Worn(*newer.Result(), "", "Livery").size(), 1u);
    EXPECT_EQ(TakeProblems(), std::vector<std::string>{"there is no livery \"Nobody\""});
}

TEST_F(VisualLoaderTest, ALevelThatTheModelLacksIsNamedAndTheOthersAreDressed) {
    auto& bikes = *Engine::Assets::Get<VehicleDatabase>("vehicle/Vehicles");
    // Changes the loaded database itself, so that the second level of this livery asks for a
    // renderer the model doesn't have. It has to be the livery loaded below: the Racer's first,
    // Brightforge.
    bikes.VehicleDatas[0].LiveriesBike[0].LiveryLOD[1].LODName = "LOD9";
    const auto load = Looks->LoadVisual(Stage, "Racer", "Brightforge", 12);
    WaitFor(load);
    const Names livery{"models/bike/liveries/Brightforge"};
    EXPECT_EQ(Worn(*load.Result(), "Body_LOD0", "Livery"), livery);
    // Only the level in between goes without. The last one is still dressed, so the loop goes on
    // after a failure.
    EXPECT_NE(Worn(*load.Result(), "Body_LOD1", "Livery"), livery);
    EXPECT_EQ(Worn(*load.Result(), "Body_LOD2", "Livery"), livery);
    EXPECT_EQ(TakeProblems(),
              std::vector<std::string>{
                  "Renderer not found for BodyLOD9 in vehicle Racer (livery Brightforge)"});
}

TEST_F(VisualLoaderTest, ARiderWearsHisTeamsSuitAndHisOwnHelmet) {
    // Also before he is shown.
    Object& rider = Build(R"({ "name": "Rider", "active": false, "ModelInstance": {
                                  "Model": "models/rider/Rider" } })");
    WaitFor(Looks->LoadPilotSuitVisual(&rider, "Racer", "Oskfell"));
    WaitFor(Looks->LoadPilotHelmetVisual(&rider, 7));
    // The suit is found by the team's name, the helmet by its number, written with two digits: 7
    // leads to 07.
    EXPECT_EQ(Worn(rider, "", "Suit"), Names{"models/rider/suits/Oskfell"});
    EXPECT_EQ(Worn(rider, "", "Helmet"), Names{"models/rider/helmets/07"});

    WaitFor(Looks->LoadPilotHelmetVisual(&rider, 999));
    // The default replaces the helmet 07 from before; an unknown number doesn't leave the old one
    // on.
    EXPECT_EQ(Worn(rider, "", "Helmet"), Names{"models/rider/helmets/00"});
    EXPECT_EQ(TakeProblems(),
              std::vector<std::string>{"Pilot helmet not found for 999, loading default helmet"});
}

}  // namespace
}  // namespace Orvane::Vehicle
