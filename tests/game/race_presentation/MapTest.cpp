/*
 * Checks the map at three levels: the sums that take a place in the world to a pixel and on to the
 * screen, the markers that must stay readable when riders are close, and the big map that fingers
 * zoom and drag. The markers are placed frame by frame through a function that makes up the
 * places. The big map gets its touches as direct calls and then needs the frame loop, since
 * following a rider takes time.
 */
#include "../race/DuelTest.h"
#include "engine/ui/Canvas.h"
#include "game/core/events/EventBus.h"
#include "game/race_presentation/map/MapMarkers.h"
#include "game/race_presentation/map/MinimapHelper.h"
#include "game/race_presentation/map/TopViewAutoFollowEvent.h"
#include "game/race_presentation/map/TopViewZoomPan.h"

namespace Orvane::Race {
namespace {

using Engine::Vector2;
using Engine::Vector3;

TEST(MinimapHelperTest, TheWorldLiesOnTheMap) {
    using namespace Minimap::MinimapHelper;
    const struct {
        Vector3 World;
        float Angle;
        Vector2 Pixel;
    } cases[] = {
        {{0, 7, 0}, 0, {512, 512}},
        {{600, 0, 600}, 0, {1024, 1024}},
        {{600, 0, 0}, 90, {512, 1024}},
    };
    for (const auto& c : cases) {
        // The world reaches 600 to either side of the middle, so x = 600 gives 512 + 600 / 600 *
        // 512 = 1024. Height plays no part, and 90 degrees turn the world's x onto the map's y.
        const Vector2 pixel = WorldToPixel(c.World, 1024, 1024, 600, c.Angle);
        EXPECT_NEAR(pixel.X, c.Pixel.X, 0.01f);
        EXPECT_NEAR(pixel.Y, c.Pixel.Y, 0.01f);
    }
    // On 300 by 200 the map stays square and fits the shorter side, so its corner lies 200 / 2 =
    // 100 from the middle both ways.
    EXPECT_EQ(PixelToScreen({1024, 1024}, {300, 200}, 1024, 1024), Vector2(100, 100));
}

class MapMarkersTest : public DuelTest {};

TEST_F(MapMarkersTest, SixCloseTogetherAreReadAndNoneJumpsWhileOneGoesPastTheOthers) {
    const auto marker = Engine::Assets::Get<Engine::Template>("race/MapMarker");
    Engine::Object& map = Build(R"({ "Canvas": {} })");
    MapMarkers markers;
    std::vector<Engine::RectTransform*> numbers;
    for (const auto& bike : Bikes)
        numbers.push_back(&Engine::RectTransform::Of(
            markers.Add(*marker, map, bike->RacingVehicle()).GetObject()));
    std::vector<Vector2> before;
    for (int frame = 0; frame < 300; ++frame) {
        markers.Place([&](Vector3 bike) {
            const int i = static_cast<int>(std::round(bike.X / 5));
            // Bike 0 moves half a unit a frame, from -80 to 69.5, and reaches the others, who
            // stand at 3, 6, 9 and so on, in frame 166.
            return i == 0 ? Vector2{static_cast<float>(frame) / 2 - 80, 1}
                          : Vector2{3.0f * static_cast<float>(i), static_cast<float>(i % 2)};
        });
        std::vector<Vector2> now;
        for (const Engine::RectTransform* number : numbers)
            now.push_back(number->AnchoredPosition());
        constexpr int AllStandApart = 30;
        // The places are far closer than the markers may be, so these get 30 frames to part before
        // anything is compared. By then there is also an earlier frame to compare with.
        for (std::size_t i = 0; i < now.size() && frame > AllStandApart; ++i) {
            EXPECT_LT((now[i] - before[i]).Length(), 8) << i << " in frame " << frame;
            for (std::size_t j = 0; j < i; ++j)
                EXPECT_GT((now[i] - now[j]).Length(), 30) << i << " in frame " << frame;
        }
        before = now;
    }
}

class TopViewZoomPanTest : public Engine::EngineTest {};

TEST_F(TopViewZoomPanTest, FingersMoveTheMapUntilTheyLeaveItAlone) {
    using TopView::TopViewZoomPan;
    Engine::Object& screen = Build(R"({ "Canvas": {}, "children": [
        { "name": "Area", "rect": { "size": [800, 800] }, "Shape": {},
          "TopViewZoomPan": { "ContainerRect": ".", "PanContainerRect": "Pan", "ImageRect": "Pan/Map" }, "children": [
            { "name": "Pan", "rect": { "size": [0, 0] }, "children": [
                { "name": "Map", "rect": { "size": [1000, 1000] } },
                { "name": "Rider", "rect": { "size": [10, 10], "offset": [300, 0] } } ] } ] } ] })");
    auto& map = *screen.GetBelow<TopViewZoomPan>();
    Engine::RectTransform& pan = Engine::RectTransform::Of(*screen.Find("Area/Pan"));
    map.SetAutoFollowTarget(Engine::RectTransform::Of(*screen.Find("Area/Pan/Rider")));
    Engine::FrameLoop::RunFor(1);
    // At first the whole map is to be seen, so nothing moves.
    EXPECT_EQ(pan.AnchoredPosition(), Vector2());

    map.OnPointerDown({.PointerId = 1, .Position = {300, 400}});
    map.OnPointerDown({.PointerId = 2, .Position = {320, 400}});
    // The fingers go from 20 to 200 apart, ten times as far, but the zoom ends at 1.5.
    map.OnDrag({.PointerId = 2, .Position = {500, 400}});
    map.OnPointerUp({.PointerId = 1, .Position = {300, 400}});
    map.OnPointerUp({.PointerId = 2, .Position = {500, 400}});
    EXPECT_EQ(map.CurrentZoom(), 1.5f);
    Engine::FrameLoop::RunFor(3);
    // The rider is 300 to the right in Pan, so Pan has to go 300 to the left.
    EXPECT_NEAR(pan.AnchoredPosition().X, -300, 1);

    bool isFollowing = true;
    EventBus<TopView::TopViewAutoFollowEvent>::Register(
        map, [&](const TopView::TopViewAutoFollowEvent& event) {
            isFollowing = event.EnableAutoFollow;
        });
    map.OnPointerDown({.PointerId = 1, .Position = {100, 100}});
    map.OnDrag({.PointerId = 1, .Position = {5000, 100}});
    map.OnPointerUp({.PointerId = 1, .Position = {5000, 100}});
    // At zoom 1.5 the map is 1500 wide in an area of 800, which leaves (1500 - 800) / 2 = 350 to
    // either side.
    EXPECT_NEAR(pan.AnchoredPosition().X, 350, 0.1f);  // the map's edge
    EXPECT_FALSE(isFollowing);
    Engine::FrameLoop::RunFor(9);
    EXPECT_TRUE(isFollowing);
    EXPECT_NEAR(pan.AnchoredPosition().X, -300, 1);
}

}  // namespace
}  // namespace Orvane::Race
