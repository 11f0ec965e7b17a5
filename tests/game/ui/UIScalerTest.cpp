#include "game/ui/layout/UIScaler.h"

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
    scaler.Scale({310, 214});
    EXPECT_FLOAT_EQ(card.LocalScale().X, 1);
    (void)scaler.ScaleToParent(true);
    FrameLoop::RunFor(0.1);
    EXPECT_EQ(card.Parent()->SiblingIndex(), 0);
    EXPECT_FLOAT_EQ(card.LocalScale().X, 2);
    EXPECT_FLOAT_EQ(canvas.Find("Row/B")->Get<RectTransform>()->AnchoredPosition().X,
                    600 - 155 / 2.0f);
}

}  // namespace
}  // namespace Orvane
