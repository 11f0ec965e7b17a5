/*
 * Checks the quality level, the choice of language and culture, and the way links and reminders
 * are handed to programs of the desktop. The desktop tests replace the whole search path: with a
 * folder in which a small program writes its arguments into a pipe, or with an empty one in which
 * nothing can be started. The path is shared by the process, which is why SearchPath puts it back
 * when it goes out of scope.
 */
#include "engine/device/Device.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <stdlib.h>
#include <sys/stat.h>
#include <unistd.h>

#include <string>
#include <vector>

#include "engine/base/Log.h"
#include "support/FreshDataFolder.h"
#include "support/Languages.h"

namespace Engine {
namespace {

TEST(Quality, ALevelThatDoesNotExistChangesNothing) {
    Quality quality;
    std::vector<int> heard;
    quality.Changed.Add([&](int level) { heard.push_back(level); });
    // The repeated 1 is no change, and -1 and 6 lie outside the levels, so listeners hear only 1
    // and 5.
    for (const int level : {1, 1, -1, 6, 5})
        quality.SetLevel(level);
    EXPECT_EQ(quality.Level(), 5);
    EXPECT_EQ(heard, (std::vector<int>{1, 5}));
}

TEST(Device, CultureFollowsLanguageAndCountry) {
    ReadLanguages();
    Device device;
    EXPECT_EQ(device.Culture().RegionName(), "United States");
    device.Language = "fr";
    device.Country = "CA";
    EXPECT_EQ(device.Culture().EnglishName, "French");
    EXPECT_EQ(device.Culture().Region, "CA");
    // Without a country the language brings its own region, FR for "fr".
    device.Country = "";
    EXPECT_EQ(device.Culture().Region, "FR");
}

TEST(Device, SpeaksWhatTheDesktopDoes) {
    ReadLanguages();
    // The encoding after the dot and the variant after the @ are dropped, a bare language gets a
    // country, and the locales C and POSIX, which name no language, become American English.
    const std::vector<std::pair<const char*, const char*>> cases = {
        {"de_AT.UTF-8", "de-AT"},    {"ja", "ja-JP"},      {"pt-BR", "pt-BR"},
        {"ca_ES@valencia", "ca-ES"}, {"C.UTF-8", "en-US"}, {"POSIX", "en-US"},
    };
    for (const auto& [locale, code] : cases) {
        Device device;
        device.Speak(locale);
        EXPECT_EQ(device.LanguageCode(), code) << locale;
    }
}

TEST(Links, EscapesWhatALinkCannotHold) {
    // A space becomes a plus, and é is escaped byte by byte in UTF-8, hence %C3%A9. The tilde may
    // stay.
    EXPECT_EQ(EscapeForLink("Boot Failure: 50% & é~"), "Boot+Failure%3A+50%25+%26+%C3%A9~");
}

/// The only folder in which programs are looked for.
class SearchPath {
public:
    // The old path is copied before setenv, which may invalidate the text that getenv points to.
    explicit SearchPath(const std::string& folder) : _usual(getenv("PATH")) {
        setenv("PATH", folder.c_str(), 1);
    }
    ~SearchPath() { setenv("PATH", _usual.c_str(), 1); }

private:
    std::string _usual;
};

TEST(Desktop, ItsProgramsGetEveryTextAsItStands) {
    // They write their arguments into a pipe, so that reading waits for them.
    const FreshDataFolder folder;
    const auto pipe = folder.Path / "pipe";
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    // In a container no program runs that lies in the shared memory, as this folder does.
    const auto program = std::filesystem::absolute("tests/engine/device/write_words");
    ASSERT_EQ(access(program.c_str(), X_OK), 0) << "nothing would write into the pipe";
    // Both names lead to the same program, which ends every argument with a "|".
    for (const char* name : {"xdg-open", "notify-send"})
        std::filesystem::create_symlink(program, folder.Path / name);
    const SearchPath path(folder.Path);
    setenv("SET_BY_THE_GAME", "for its own drivers", 1);  // and written, too, if they got it

    const std::string link = "https://example.org/?a=1&b=$(touch x); 'c' \"d\"";
    // The link arrives as a single argument with its quotes, spaces and $(...) untouched, so no
    // shell may come between.
    OpenOnDesktop(link);
    EXPECT_EQ(Files::Read(pipe), link + "|");
    // The "--" keeps a title that begins with a dash from being read as an option. The title goes
    // through unchanged, but in the text & and < are escaped as markup and the backslash is
    // doubled, while the real line break stays.
    RemindOnDesktop("-1 & <b>", "-2 & <b>\\n\n$(touch x)");
    EXPECT_EQ(Files::Read(pipe),
              "--app-name=Gridvane|--|-1 & <b>|-2 &amp; &lt;b>\\\\n\n$(touch x)|");
}

TEST(Links, WhatCannotBeOpenedIsLogged) {
    const FreshDataFolder empty;
    const SearchPath path(empty.Path);
    Log::SetConsole(false);
    std::vector<std::string> logged;
    Subscription listener =
        Log::Written().Add([&](const LogLine& line) { logged.push_back(line.Text); });
    // The first three are refused before a program is looked for. Only the last gets as far as
    // xdg-open, which the empty folder doesn't have.
    for (const char* link : {"--help", "", "/etc/passwd", "https://example.org"})
        OpenOnDesktop(link);
    listener.Remove();
    Log::SetConsole(true);
    EXPECT_THAT(logged,
                testing::ElementsAre(
                    "can't open \"--help\": it is no link", "can't open \"\": it is no link",
                    "can't open \"/etc/passwd\": it is no link",
                    "can't open https://example.org: xdg-open: No such file or directory"));
}

}  // namespace
}  // namespace Engine
