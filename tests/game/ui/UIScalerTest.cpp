/*
 * Checks the scale of a card and the positions of its neighbours in a horizontal row. The first
 * test fits a card into given sizes and into its parent, while the other card must stay where the
 * layout put it. The second changes a width and asks for a rebuild, then reads the new position
 * without running a frame.
 */
#include "game/ui/layout/UIScaler.h"

#include "game/ui/layout/Rebuilder.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

using UIScalerTest = EngineTest;

TEST_F(UIScalerTest, ACardFitsItsPlaceWithoutDisturbingTheRow) {
    Object& canvas = Build(R"({ "name": "Canvas", "Canvas": {}, "children": [
        { "name": "Row", "rect": { "size": [600, 428] }, "HorizontalLayout": {}, "children": [
            { "name": "A", "rect": { "size": [155, 214] }, "UIScaler": {} },
            { "name": "B", "rect": { "size": [155, 214] } } ] } ] })");
    Frame();
    Object& card = *canvas.Find("Row/A");
    auto& scaler = *card.Get<UIScaler>();
    // The width would allow 310 / 155 = 2, the height only 214 / 214 = 1. The smaller factor wins,
    // so the card keeps its proportions.
    scaler.Scale({310, 214});
    EXPECT_FLOAT_EQ(card.LocalScale().X, 1);
    (void)scaler.ScaleToParent(true);
    FrameLoop::RunFor(0.1);
    EXPECT_EQ(card.Parent()->SiblingIndex(), 0);
    // The row allows 600 / 155, about 3.9, in width and 428 / 214 = 2 in height.
    EXPECT_FLOAT_EQ(card.LocalScale().X, 2);
    EXPECT_FLOAT_EQ(canvas.Find("Row/B")->Get<RectTransform>()->AnchoredPosition().X,
                    600 - 155 / 2.0f);
}

TEST_F(UIScalerTest, WhatAnEventChangesCanBeLaidOutInTheSameFrame) {
    Object& canvas = Build(R"({ "name": "Canvas", "Canvas": {}, "children": [
        { "name": "Row", "rect": { "size": [600, 100] }, "HorizontalLayout": { "Align": "left" }, "Rebuilder": {}, "children": [
            { "name": "A", "rect": { "size": [100, 100] } },
            { "name": "B", "rect": { "size": [100, 100] } } ] },
        { "name": "Other", "Rebuilder": { "ObjectsToRebuild": ["/Row"] } } ] })");
    Frame();
    const auto& last = *canvas.Find("Row/B")->Get<RectTransform>();
    // Measured while A is 100 wide. With the row aligned left, B moves by the full growth of A: 50
    // for the first pass, 100 for the second.
    const float before = last.AnchoredPosition().X;
    for (const auto& [name, width] : {std::pair{"Row", 150.0f}, {"Other", 200.0f}}) {
        canvas.Find("Row/A")->Get<RectTransform>()->SetSize({width, 100});
        // Row rebuilds itself; Other has no layout and reaches the row through its list.
        canvas.Find(name)->Get<Rebuilder>()->Rebuild();
        EXPECT_FLOAT_EQ(last.AnchoredPosition().X, before + width - 100) << name;
    }
}

}  // namespace
}  // namespace Orvane
