/*
 * Checks small helpers against fixed inputs: packed item numbers, the low-memory limit, reading
 * time and names made readable.
 */
#include <gtest/gtest.h>

#include "game/core/text/ReadingTime.h"
#include "game/core/utils/DataUtils.h"
#include "game/core/utils/DeviceUtils.h"
#include "game/core/utils/NameUtility.h"

namespace Orvane::Utils {
namespace {

TEST(DataUtilsTest, PacksAnItemAndItsLevel) {
    // The level sits above the low 12 bits: 1 * 4096 + 5 = 4101. Level 10 gives 40961, which is
    // -24575 as a signed 16-bit number. What does not fit is lost: id 4097 reads back as 1, and
    // level 17 as 17 - 16 = 1.
    const struct {
        std::uint16_t Id;
        std::uint8_t Level;
        std::int16_t Packed;
        std::uint16_t ReadId;
        std::uint8_t ReadLevel;
    } cases[] = {
        {5, 1, 4101, 5, 1}, {1, 10, -24575, 1, 10}, {4097, 1, 4097, 1, 1}, {1, 17, 4097, 1, 1}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Packed);
        const auto packed = static_cast<IDWithLevel>(c.Packed);
        EXPECT_EQ(DataUtils::GetIDWithLevel(c.Id, c.Level), packed);
        EXPECT_EQ(DataUtils::GetItemID(packed), c.ReadId);
        EXPECT_EQ(DataUtils::GetLevelFromID(packed), c.ReadLevel);
    }
}

TEST(DeviceUtilsTest, AndroidNeedsMoreMemory) {
    Engine::Device& device = Engine::Device::Current();
    device.MemoryMegabytes = 10000;
    EXPECT_FALSE(DeviceUtils::IsDeviceLowMemory());
    // The same 10000 MB that were enough a line ago are too little on Android.
    device.IsAndroid = true;
    EXPECT_TRUE(DeviceUtils::IsDeviceLowMemory());
    // The device is shared state, so its defaults are put back for later tests.
    device = {};
}

TEST(ReadingTimeTest, AnAdviceStaysAsLongInEachLanguage) {
    for (const char* text : {"Soft is quick, hard lasts. Look at the sky before you choose.",
                             "柔らかいほど速く、硬いほど長持ちします。選ぶ前に空を見ましょう。",
                             "Мягкие быстрее, жёсткие служат дольше. Взгляни на небо."})
        EXPECT_NEAR(SecondsToRead(text), 4.5f, 0.5f) << text;
}

TEST(NameUtilityTest, MakesWordsOfNames) {
    EXPECT_EQ(NameUtility::Beautify("ENGINE"), "Engine");
    EXPECT_EQ(NameUtility::Beautify("a__b"), "A  B");
    // The second argument goes in front with a dot, and the words are then joined without spaces.
    EXPECT_EQ(NameUtility::Beautify("FIRST_RACE_PLAYED", "Onboarding"),
              "Onboarding.FirstRacePlayed");
}

}  // namespace
}  // namespace Orvane::Utils
