#include "engine/device/Device.h"

#include <gtest/gtest.h>
#include <stdlib.h>
#include <sys/stat.h>

#include <string>
#include <vector>

#include "support/FreshDataFolder.h"

namespace Engine {
namespace {

TEST(Quality, ALevelThatDoesNotExistChangesNothing) {
    Quality quality;
    std::vector<int> heard;
    quality.Changed.Add([&](int level) { heard.push_back(level); });
    for (const int level : {1, 1, -1, 6, 5})
        quality.SetLevel(level);
    EXPECT_EQ(quality.Level(), 5);
    EXPECT_EQ(heard, (std::vector<int>{1, 5}));
}

TEST(Device, CultureFollowsLanguageAndCountry) {
    Device device;
    EXPECT_EQ(device.Culture().RegionName(), "United States");
    device.Language = "fr";
    device.Country = "CA";
    EXPECT_EQ(device.Culture().EnglishName, "French");
    EXPECT_EQ(device.Culture().Region, "CA");
    device.Country = "";
    EXPECT_EQ(device.Culture().Region, "FR");
}

TEST(Links, EscapesWhatALinkCannotHold) {
    EXPECT_EQ(EscapeForLink("Boot Failure: 50% & é~"), "Boot+Failure%3A+50%25+%26+%C3%A9~");
}

TEST(Links, TheDesktopsOpenerGetsTheLinkAsOneArgument) {
    // Another opener stands first on the path. It writes its arguments into a pipe, so that reading
    // waits for it.
    const FreshDataFolder folder;
    const auto opener = folder.Path / "xdg-open";
    const auto pipe = folder.Path / "pipe";
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    Files::Write(opener, "#!/bin/sh\nprintf '%s|' \"$@\" > " + pipe.string() + "\n");
    std::filesystem::permissions(opener, std::filesystem::perms::owner_all);
    const std::string usualPath = getenv("PATH");
    setenv("PATH", (folder.Path.string() + ":" + usualPath).c_str(), 1);

    const std::string link = "https://example.org/?a=1&b=$(touch x); 'c' \"d\"";
    OpenOnDesktop(link);
    EXPECT_EQ(Files::Read(pipe), link + "|");

    setenv("PATH", usualPath.c_str(), 1);
}

}  // namespace
}  // namespace Engine
