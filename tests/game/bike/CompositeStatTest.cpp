/*
 * Checks the order in which modifiers apply and when their values are read again.
 */
#include "game/bike/model/CompositeStat.h"

#include <gtest/gtest.h>

namespace Orvane::Race {
namespace {

struct Giver : Engine::Owner {
    float Value() const { return Given; }
    float Given = 1;
};

TEST(CompositeStatTest, AddsFirstAndThenMultipliesWhatItWasToldAnew) {
    Giver more;
    Giver times;
    more.Given = 1.5f;
    times.Given = 2;
    CompositeStat stat(10);
    stat.AddModifier(Zelvic::FloatProvider::Of<&Giver::Value>(times), ModifierType::Multiplicative);
    stat.AddModifier(Zelvic::FloatProvider::Of<&Giver::Value>(more), ModifierType::Additive);
    // An additive 1.5 adds 0.5, so this is (10 + 0.5) * 2, although the multiplier was added
    // first.
    EXPECT_EQ(stat, 21);
    times.Given = 3;
    // The result is kept until SetDirty, which then gives 10.5 * 3 = 31.5.
    EXPECT_EQ(stat, 21);
    stat.SetDirty();
    EXPECT_EQ(stat, 31.5f);
    // A provider made anew for the same object and method finds the modifier, and no SetDirty is
    // needed.
    stat.RemoveModifier(Zelvic::FloatProvider::Of<&Giver::Value>(times));
    EXPECT_EQ(stat, 10.5f);
}

}  // namespace
}  // namespace Orvane::Race
