/*
 * Checks what preferences keep on disk and how they start when their file cannot be used. A second
 * object that reads the same file stands for the next run, so it sees only what was flushed.
 */
#include "engine/base/Preferences.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>

#include "engine/base/Log.h"
#include "support/FreshDataFolder.h"

namespace Engine {
namespace {

TEST(Preferences, RememberAcrossRuns) {
    const FreshDataFolder folder;
    Preferences& first = Preferences::Shared();
    first.Set("QualitySet", 1);
    first.Set("Name", "Élodie \"E\"");
    first.Set("Empty", "");
    first.Set("Gone", 3);
    first.Flush();
    // The first flush has already written this key, so the second one must take it out of the file
    // again.
    first.Delete("Gone");
    first.Flush();
    first.Set("QualitySet", 2);  // not flushed

    const Preferences next(folder.Path / "Preferences.json");
    EXPECT_EQ(next.Integer("QualitySet"), 1);
    EXPECT_EQ(next.Text("Name"), "Élodie \"E\"");
    EXPECT_TRUE(next.Has("Empty"));
    EXPECT_FALSE(next.Has("Gone"));
    // A value of the other kind reads as the default.
    EXPECT_EQ(next.Text("QualitySet", "none"), "none");
    EXPECT_EQ(next.Integer("Name", 7), 7);
    EXPECT_EQ(next.Integer("Missing", 7), 7);
}

TEST(Preferences, AnUnreadableFileIsSetAside) {
    Log::SetConsole(false);
    // The cases are a text cut short, a nested object after a good value, a root that is no
    // object, a nested object alone and a number too large for 32 bits.
    for (const std::string content :
         {R"({"A":1,"B":)", R"({"A":1,"B":{}})", "[]", R"({"A":{}})", R"({"A":99999999999})"}) {
        SCOPED_TRACE(content);
        const FreshDataFolder folder;
        const auto file = folder.Path / "Preferences.json";
        Files::Write(file, content);
        std::string logged;
        Subscription listener =
            Log::Written().Add([&](const LogLine& line) { logged += line.Text; });

        Preferences preferences(file);
        // One bad entry rejects the whole file, even where A itself was readable.
        EXPECT_FALSE(preferences.Has("A"));
        preferences.Set("A", 5);
        preferences.Flush();

        listener.Remove();
        EXPECT_THAT(logged, testing::HasSubstr(file.string()));
        EXPECT_EQ(Preferences(file).Integer("A"), 5);
        // The old content survives beside the new file under a numbered name.
        EXPECT_EQ(Files::Read(file.string() + ".unreadable-1"), content);
    }
    Log::SetConsole(true);
}

}  // namespace
}  // namespace Engine
