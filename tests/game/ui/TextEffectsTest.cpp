/*
 * Runs a counting label and a typed label through simulated seconds and compares text, visible
 * characters and events with what that time should give.
 */
#include "game/ui/text/AnimationTextDisplayer.h"
#include "game/ui/text/Typewriter.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

using TextEffectsTest = EngineTest;

TEST_F(TextEffectsTest, ACounterStartsFromItsLastTarget) {
    Object& object = Build(R"({ "name": "Coins", "Label": {}, "AnimationTextDisplayer": {} })");
    auto& counter = *object.Get<AnimationTextDisplayer>();
    const auto shown = [&] { return std::stoi(object.Get<Label>()->Text); };
    counter.Configure("", "pts", 0.5f, 1);
    counter.SetValue(900);
    // A wait of 0.5 s precedes the run of 1 s. After 1.0 s half the way from 900 to 100 is done,
    // which gives 500.
    counter.AnimateTo(100);
    FrameLoop::RunFor(0.4);
    EXPECT_EQ(object.Get<Label>()->Text, "900 pts");
    FrameLoop::RunFor(0.6);
    EXPECT_NEAR(shown(), 500, 20);
    // This starts from the target 100, not from the 500 on show: 0.1 s after the wait it is at 100
    // + 200 * 0.1 = 120.
    counter.AnimateTo(300);
    FrameLoop::RunFor(0.6);
    EXPECT_NEAR(shown(), 120, 20);
    FrameLoop::RunFor(1);
    EXPECT_EQ(shown(), 300);

    object.SetActive(false);
    // While inactive the label keeps 300; activation shows the new target without a frame.
    counter.AnimateTo(123456);
    FrameLoop::RunFor(2);
    EXPECT_EQ(shown(), 300);
    object.SetActive(true);
    EXPECT_EQ(object.Get<Label>()->Text, "123k pts");
}

TEST_F(TextEffectsTest, ATypewriterTellsOnceThatItIsDone) {
    Object& object =
        Build(R"({ "name": "Hint", "Label": {}, "Typewriter": { "CharactersPerSecond": 10 } })");
    auto& typewriter = *object.Get<Typewriter>();
    const Label& label = *object.Get<Label>();
    std::string heard;
    typewriter.OnTypingStarted.Add([&] { heard += "<"; });
    typewriter.OnTypingCompleted.Add([&] { heard += ">"; });
    typewriter.Play("<b>Twelve</b> signs");  // without its tags
    // 5.5 characters are due, so 5 show. Twelve signs take 1.2 s; with the tags counted, 19 would
    // take 1.9 s and miss the next check.
    FrameLoop::RunFor(0.55);
    EXPECT_EQ(label.VisibleCharacters, 5);
    FrameLoop::RunFor(0.8);
    EXPECT_EQ(heard, "<>");
    typewriter.Play("Again");
    typewriter.Skip();
    // A second Skip finds nothing to end and must not tell again.
    typewriter.Skip();
    typewriter.Play("");
    EXPECT_EQ(heard, "<><><>");
    EXPECT_EQ(label.VisibleCharacters, -1);
}

}  // namespace
}  // namespace Orvane
