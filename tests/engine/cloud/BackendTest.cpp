/*
 * Checks the local backend's configuration, analytics, settings file and deliberate failures by
 * way of real files in the data folder. Write puts a file there together with its folder, the code
 * under test reads it, and what that code writes is read back as text. Files must therefore be in
 * place before the call that is to see them. What is damaged must be left as it was found, so
 * several tests compare a file's bytes after a failure.
 */
#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/base/Files.h"
#include "engine/cloud/SettingsFile.h"
#include "support/CloudTest.h"

namespace Engine::Cloud {
namespace {

class BackendTest : public CloudTest {
protected:
    static void Write(const std::string& file, const std::string& text) {
        const auto path = DataFolder::Path() / file;
        Files::CreateFolder(path.parent_path());
        Files::Write(path, text);
    }
};

TEST_F(BackendTest, EachFetchReadsTheFilesAgainAndIsAnnouncedOnceItsCallerHasIt) {
    // SPEED stands in both places: the 3 from the configuration folder wins over the 2.5 of the
    // content. Files in subfolders and editors' copies are not taken as values, so HIDDEN keeps
    // its fallback.
    Write("content/resources/TABLE.json", R"([1,2])");
    Write("content/resources/SPEED.txt", " 2.5\n");
    Write("content/resources/more/HIDDEN.json", "1");
    Write("texts/SPEED.txt", "3");
    Write("texts/SPEED.txt~", "9");  // an editor's copy
    const auto content = DataFolder::Path() / "content";
    Assets::Open(AssetIndex::Scan(content, Problems));
    Backend backend = LocalBackend({.ConfigFolder = "texts"}).Parts();

    std::string order;
    ConfigValues values;
    backend.RemoteConfig->Fetched.Add([&](ConfigOrigin origin) {
        // Reads the variable that the caller fills. Were the fetch announced before its caller had
        // the result, this would add "?" or the old value, and the comparison of the order would
        // fail.
        order += "heard " + EnumName(origin) + " " + values.Text("SPEED", "?") + " ";
    });
    const auto fetch = [&]() -> Task<> {
        values = co_await backend.RemoteConfig->Fetch("{}", "{}");
        order += "stored ";
    };
    Wait(fetch());
    Frame();
    EXPECT_EQ(values.Text("TABLE", "?"), "[1,2]");
    EXPECT_EQ(values.Integer("SPEED", 0), 3);
    EXPECT_EQ(values.Bool("SPEED", true), true);
    EXPECT_EQ(values.Text("HIDDEN", "none"), "none");
    Write("texts/SPEED.txt", "4.5");
    Wait(fetch());
    Frame();
    EXPECT_EQ(values.Float("SPEED", 0), 4.5f);
    // 4.5 is no whole number, so the fallback is returned instead of a rounded value.
    EXPECT_EQ(values.Integer("SPEED", 7), 7);
    EXPECT_EQ(order, "stored heard Remote 3 stored heard Remote 4.5 ");
}

TEST_F(BackendTest, EventsAreWrittenInOrderAndOnlyWithConsent) {
    IAnalytics& analytics = *Own().Analytics;
    // Without consent the event is dropped, not kept for later: the text below begins with
    // "first".
    analytics.Record("too early");
    analytics.SetConsent(true, true);
    // The parameters keep the order given here, b before a. The number is too large for 32 bits,
    // and the line break must be escaped, or one event would take two lines.
    analytics.Record("first", {{"b", "x\ny"}, {"a", std::int64_t{3'000'000'000}}, {"c", true}});
    analytics.Record("second");
    Frame();
    const std::string text = Files::Read(DataFolder::Path() / "Analytics.jsonl");
    EXPECT_THAT(text,
                testing::MatchesRegex(R"(\{"Time":"[^"]*Z","Name":"first",)"
                                      R"("Parameters":\{"b":"x\\ny","a":3000000000,"c":true\}\})"
                                      "\n"
                                      R"(\{"Time":"[^"]*Z","Name":"second","Parameters":\{\}\})"
                                      "\n"));
}

struct TestSettings {
    std::string Shipped;
    std::string Replaced;

    // Code that goes through the described members sees only the fields listed here, so a new
    // field must be added to the list too.
    BOOST_DESCRIBE_CLASS(TestSettings, (), (Shipped, Replaced), (), ())
};

TEST_F(BackendTest, ThePlayersSettingsReplaceSingleOnes) {
    Write("content/settings.json", R"({"Shipped":"a","Replaced":"b","Cloud":{}})");
    // The braces within the comments are there to mislead a reader that merely counts braces.
    // Shipped is absent, so it keeps the "a" from the content.
    Write("settings.json", "// mine { }\n{ /* { */ \"Replaced\": \"c\" }");
    TestSettings settings;
    SettingsFile::Read(settings);
    EXPECT_EQ(settings.Shipped + settings.Replaced, "ac");

    const std::string password = SettingsFile::OwnPassword("Backup");
    EXPECT_EQ(password.size(), 13);  // one character takes two bytes
    // The first call has stored the password in the player's file, so the second one finds it
    // instead of making another.
    EXPECT_EQ(SettingsFile::OwnPassword("Backup"), password);
    EXPECT_NE(SettingsFile::OwnPassword("Other"), password);
    SettingsFile::Read(settings);
    EXPECT_EQ(settings.Replaced, "c");
    // The password was added without writing the file anew from its values, which would have lost
    // the player's comment.
    EXPECT_TRUE(Files::Read(DataFolder::Path() / "settings.json").starts_with("// mine { }"));
}

TEST_F(BackendTest, OnlySettingsThatSayNothingAreBegunAnew) {
    // Nothing, zero bytes alone and blanks alone hold no setting that could be lost, so the file
    // may be written anew.
    for (const std::string& empty : {std::string(), std::string(36, '\0'), std::string(" \n")}) {
        Write("settings.json", empty);
        const std::string password = SettingsFile::OwnPassword("Backup");
        EXPECT_EQ(SettingsFile::OwnPassword("Backup"), password);
    }
    // Whoever mends these has his password.
    for (const std::string spoilt : {R"({ "Backup": "known", "Clo)", R"({ "Backup": 5 })"}) {
        // The first text breaks off in the middle of a name, the second has a number where the
        // password should be. Neither may be replaced.
        Write("settings.json", spoilt);
        EXPECT_THROW(SettingsFile::OwnPassword("Backup"), Error);
        EXPECT_EQ(Files::Read(DataFolder::Path() / "settings.json"), spoilt);
    }
}

TEST_F(BackendTest, SettingsMakeCallsFailAndWait) {
    const auto settings = FromJson<LocalBackendSettings>(R"({ "Misbehaviour": {
        "SaveData": { "Failures": 1, "Failure": { "Reason": "AlreadyLinked", "HttpStatus": 409 } },
        "Any": { "ShortestDelay": 2, "LongestDelay": 3 } } })");
    const Backend backend = LocalBackend(settings).Parts();
    const double before = Time::RealTime();
    Wait(backend.Accounts->SignInAnonymously());
    // The sign-in has no switch of its own, so it waits between 2 and 3 as set for Any.
    EXPECT_GE(Time::RealTime() - before, 2);
    // The one failure is used up by this call, so the same call succeeds on the next line.
    EXPECT_EQ(ReasonOf(backend.PlayerData->Save({{"a", "1"}}, Access::Public)), "AlreadyLinked");
    EXPECT_EQ(ReasonOf(backend.PlayerData->Save({{"a", "1"}}, Access::Public)), "none");
}

TEST_F(BackendTest, OddSettingsStopNothing) {
    // A folder where files are expected must not make the fetch fail.
    Files::CreateFolder(DataFolder::Path() / "Cloud/Published/Drafts");
    EXPECT_EQ(ReasonOf(Own().RemoteConfig->Fetch("{}", "{}")), "none");
    // This delay is far beyond a 64-bit count of ticks. A positive count shows that it was limited
    // and did not wrap round.
    Switches().Of(Call::Any) = {.ShortestDelay = 1e30f, .LongestDelay = 1e30f};
    EXPECT_GT(Switches().Next(Call::SaveData).Delay.count(), 0);
}

TEST_F(BackendTest, AStoreThatCannotBeReadIsLeftAloneAndNamed) {
    // These bytes are no database. The sign-in has to fail and name the file, as starting afresh
    // would destroy what might be mended.
    Write("Cloud/Store.db", std::string(5000, 'x'));
    const Task<> signIn = Own().Accounts->SignInAnonymously();
    EXPECT_EQ(ReasonOf(signIn), "Request");
    EXPECT_THAT(Describe(signIn.Failure()), testing::HasSubstr("Cloud/Store.db"));
    EXPECT_EQ(Files::Read(DataFolder::Path() / "Cloud/Store.db"), std::string(5000, 'x'));
}

}  // namespace
}  // namespace Engine::Cloud
