#include "engine/ui/Button.h"
#include "game/core/events/EventBus.h"
#include "game/menu/hub/MainMenuBikeChangedEvent.h"
#include "game/records/GameState.h"
#include "game/records/cards/BikeDatabase.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

using GameStateSystem::GameState;

class BikesPageTest : public GameTest {
protected:
    BikesPageTest() {
        GameState::Current().Inventory->Data->AddItem(*Bikes::BikeDatabase::GetInstance()->Find(2),
                                                      1);
        EventBus<MainMenuBikeChangedEvent>::Register(
            _owner,
            [this](const MainMenuBikeChangedEvent& event) { Seen.push_back(event.BikeID); });
        Open(MainMenuScene::Customisation);
    }

    void Frames(int count) {
        for (int i = 0; i < count; ++i)
            Frame();
    }
    void Open(MainMenuScene page) {
        EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = page});
        Frames(30);
    }
    void Tap(std::string_view path) {
        const auto find = [&] { return Engine::Scenes::Find("Bikes")->Roots()[0]->Find(path); };
        ASSERT_TRUE(RunUntil([&] { return find() != nullptr; })) << path;
        find()->Get<Engine::Button>()->Clicked.Raise();
        Frames(5);
    }

    std::vector<int> Seen;

private:
    struct Hearer : Engine::Owner {};
    Hearer _owner;
};

TEST_F(BikesPageTest, WhatWasOnlyTriedOnComesOff) {
    Tap("Screen/Page/Row/Bikes/2");
    Open(MainMenuScene::Home);
    EXPECT_EQ(Seen, (std::vector{1, 2, 1}));
    EXPECT_EQ(MainMenuBikeChangedEvent::BikeOfPlayer()->ID, 1);
}

TEST_F(BikesPageTest, TheTeamRidesTheBikeThatWasPicked) {
    Tap("Screen/Page/Row/Bikes/2");
    Tap("Screen/Page/Ride");
    Open(MainMenuScene::Home);
    EXPECT_EQ(Seen.back(), 2);
    EXPECT_EQ(GameState::Current().AllTeamsData->GetEquippedBike(), 2);
}

}  // namespace
}  // namespace Orvane
