/*
 * Sets and removes two notification flags and checks after each change which of two badges is
 * active. One badge shows while either flag is set, the other only while both are.
 */
#include "game/cards/PlayerTest.h"
#include "game/ui/notifications/ChipNotificationHelper.h"

namespace Orvane {
namespace {

using ChipNotificationTest = PlayerTest;

TEST_F(ChipNotificationTest, ABadgeWatchesOneOrAllOfItsFlags) {
    ChipNotificationHelper::AddFlag(LocalSave::NEW_PILOT);  // before the menu was there
    // "Any" relies on the default of ExclusiveFlags and "All" sets it to false: false means that
    // every listed flag has to be set.
    Engine::Object& root = Build(R"({ "name": "Menu", "children": [
        { "name": "Any", "ChipNotificationDisplayer": { "NotificationType": ["NEW_PILOT", "NEW_PART"],
              "NotificationObject": "Badge" }, "children": [{ "name": "Badge" }] },
        { "name": "All", "ChipNotificationDisplayer": { "NotificationType": ["NEW_PILOT", "NEW_PART"],
              "ExclusiveFlags": false, "NotificationObject": "Badge" }, "children": [{ "name": "Badge" }] }]})");
    // Joins the names in a fixed order, so "AnyAll" stands for both badges and an empty text for
    // neither.
    const auto shown = [&] {
        std::string names;
        for (const std::string name : {"Any", "All"})
            if (root.Find(name + "/Badge")->IsActive()) names += name;
        return names;
    };
    EXPECT_EQ(shown(), "Any");
    ChipNotificationHelper::AddFlag(LocalSave::NEW_PART);
    EXPECT_EQ(shown(), "AnyAll");
    ChipNotificationHelper::RemoveFlag(LocalSave::NEW_PILOT);
    EXPECT_EQ(shown(), "Any");
    ChipNotificationHelper::RemoveFlag(LocalSave::NEW_PART);
    EXPECT_EQ(shown(), "");
}

}  // namespace
}  // namespace Orvane
