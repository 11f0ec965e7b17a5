/*
 * Drives the menu's page of bikes by taps, a swipe and changes of page, and checks which bike the
 * player is left with. The fixture gives him a second bike, listens for the events about bikes and
 * then opens the page, so Seen holds the bikes in the order in which they were announced. Tapping
 * or swiping only tries a bike on; the Ride button makes the choice last, and leaving the page
 * without it brings the old bike back.
 */
#include "engine/input/Touches.h"
#include "engine/render/MeshRenderer.h"
#include "engine/ui/Button.h"
#include "game/core/events/EventBus.h"
#include "game/menu/hub/MainMenuBikeChangedEvent.h"
#include "game/menu/hub/SequenceBikeSelectionController.h"
#include "game/records/AllTeamsData.h"
#include "game/records/Edit.h"
#include "game/records/Inventory.h"
#include "game/tables/cards/BikeDatabase.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

class BikesPageTest : public GameTest {
protected:
    BikesPageTest() {
        // Bike 2 has to be owned before the page opens, so that there is something to choose
        // besides bike 1.
        Edit<InventoryData>()->AddItem(*Bikes::BikeDatabase::GetInstance()->Find(2), 1);
        // Registered before the page opens, so the bike announced on opening is the first entry in
        // Seen.
        EventBus<MainMenuBikeChangedEvent>::Register(
            _owner,
            [this](const MainMenuBikeChangedEvent& event) { Seen.push_back(event.BikeID); });
        EventBus<EndBikeSelectionSequenceEvent>::Register(_owner, [this] { ++EndedViews; });
        Open(MainMenuScene::Customisation);
    }

    void Frames(int count) {
        for (int i = 0; i < count; ++i)
            Frame();
    }
    void Open(MainMenuScene page) {
        EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = page});
        // The event only asks for the page; the frames give it time to load and settle.
        Frames(30);
    }
    void Tap(std::string_view path) {
        // Looks anew on each call, as the row's items may appear only some frames after the page.
        const auto find = [&] { return Engine::Scenes::Find("Bikes")->Roots()[0]->Find(path); };
        ASSERT_TRUE(RunUntil([&] { return find() != nullptr; })) << path;
        // Raises the click itself, so it doesn't matter whether the item is in view at the moment.
        find()->Get<Engine::Button>()->Clicked.Raise();
        Frames(5);
    }

    std::vector<int> Seen;
    int EndedViews = 0;

private:
    struct Hearer : Engine::Owner {};
    // The handlers that write to Seen and EndedViews are registered under this owner. Declared
    // after them, it is destroyed before them.
    Hearer _owner;
};

TEST_F(BikesPageTest, WhatWasOnlyTriedOnComesOff) {
    Tap("Screen/Page/Row/Items/2");
    Open(MainMenuScene::Home);
    // 1 on opening, 2 after the tap, and 1 again because the page was left without Ride.
    EXPECT_EQ(Seen, (std::vector{1, 2, 1}));
    EXPECT_EQ(MainMenuBikeChangedEvent::BikeOfPlayer()->ID, 1);
}

TEST_F(BikesPageTest, WhatASwipeBringsToTheMiddleIsTheOneToRide) {
    Engine::Object* const row = Engine::Scenes::Find("Bikes")->Roots()[0]->Find("Screen/Page/Row");
    // The row has to be at rest first, or its own movement would mix with the swipe.
    Frames(60);
    Engine::Touches::Press(1, {400, 218});
    // The finger goes from 400 to 240, 160 to the left, with a frame before each step so that the
    // row sees a drag and not one jump.
    for (const float x : {380.0f, 300.0f, 240.0f}) {
        Frame();
        Engine::Touches::Move(1, {x, 218});
    }
    Frame();
    Engine::Touches::Release(1);
    Frames(60);
    const int middle = Seen.back();
    EXPECT_NE(middle, 1);
    // Measured from the row's own origin, the bike announced last must lie within 1 of the middle:
    // the row comes to rest on a bike, not between two.
    EXPECT_NEAR(row->ToLocal(row->Find("Items/" + std::to_string(middle))->Position()).X, 0, 1);
    Open(MainMenuScene::Home);
    EXPECT_EQ(Seen.back(), 1);
}

TEST_F(BikesPageTest, TheTeamRidesTheBikeThatWasPicked) {
    Tap("Screen/Page/Row/Items/2");
    Tap("Screen/Page/Ride");
    // Picking alone doesn't end the view; that happens once, when the page is left.
    EXPECT_EQ(EndedViews, 0);
    Open(MainMenuScene::Home);
    EXPECT_EQ(EndedViews, 1);
    EXPECT_EQ(Seen.back(), 2);
    EXPECT_EQ(Record<AllTeamsData>().GetEquippedBike(), 2);
}

TEST_F(BikesPageTest, WhatStandsAroundABikeHasItsColours) {
    // Three ways to take on a bike's look: the tiling from its ID, one colour under the default
    // key, and several colours under keys of their own.
    Engine::Object& stage = Build(R"({ "name": "Stage", "children": [
        { "name": "Number", "MeshRenderer": {}, "MaterialPropertySwitch": { "PropertyType": "Tiling", "PropertyKey": ["_Tilling"] } },
        { "name": "Rim", "MeshRenderer": {}, "MaterialPropertySwitch": {} },
        { "name": "Lamp", "MeshRenderer": {}, "MaterialPropertySwitch": { "PropertyType": "ColorMultipleSub", "PropertyKey": ["_Color1", "_Color2"] } } ] })");
    const auto valuesOf = [&](const char* name) {
        return stage.Find(name)->Get<Engine::MeshRenderer>()->Overrides();
    };
    EventBus<MainMenuBikeChangedEvent>::Raise(
        {.BikeID = 7, .Color = "#0000FF", .SubColors = {"#FF0000", "#00FF00"}});
    // The tiling is one less than the ID: 7 gives 6.
    EXPECT_EQ(valuesOf("Number").Number("_Tilling"), 6);
    // The first of the sub-colours, red, comes before the bike's main colour, blue.
    EXPECT_EQ(valuesOf("Rim").Shade("_BaseColor"), Engine::Color(1, 0, 0, 1));
    // The keys take the sub-colours in their order: red for the first, green for the second.
    EXPECT_EQ(valuesOf("Lamp").Shade("_Color1"), Engine::Color(1, 0, 0, 1));
    EXPECT_EQ(valuesOf("Lamp").Shade("_Color2"), Engine::Color(0, 1, 0, 1));
    EventBus<MainMenuBikeChangedEvent>::Raise({.BikeID = 8, .Color = "#0000FF"});
    // Without sub-colours the main colour takes their place, and the red from the event before
    // doesn't stay.
    EXPECT_EQ(valuesOf("Rim").Shade("_BaseColor"), Engine::Color(0, 0, 1, 1));
    Frames(30);  // the page has dressed its bike
}

}  // namespace
}  // namespace Orvane
