/*
 * Checks how C++ values turn into JSON and back, mostly by way of FromJson and ToJson. The records
 * used are described with Boost.Describe, and reading starts from a default object and changes
 * what the text holds. The tests cover that merging, the wording of errors, exact numbers, the
 * looser syntax of content, readers with their own settings, and classes chosen by a Type member.
 */
#include "engine/base/Json.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/base/Error.h"
#include "engine/base/JsonForms.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Random.h"

namespace Engine {
namespace {

// The gap before 7 makes a value differ from its place in the list, so mixing up the two would
// show.
enum class Compound { SOFT, MEDIUM, HARD = 7 };
BOOST_DESCRIBE_ENUM(Compound, SOFT, MEDIUM, HARD)

struct Named {
    std::string Name = "unnamed";
    BOOST_DESCRIBE_CLASS(Named, (), (Name), (), ())
};

// The defaults are mostly not zero, so that a member left alone can be told from one that was
// cleared.
struct Rider : Named {
    std::int16_t Id = -1;
    float Pace = 1;
    bool IsOut = false;
    Compound Tyre = Compound::MEDIUM;
    std::optional<int> Bonus;
    std::vector<int> Stats = {1, 2};
    OrderedMap<Compound, int> Laps;
    std::int64_t Ticks = 0;
    // Members are written in the order of this table, after those of the base class.
    BOOST_DESCRIBE_CLASS(Rider, (Named), (Id, Pace, IsOut, Tyre, Bonus, Stats, Laps, Ticks), (), ())
};

TEST(Json, ReadsWhatIsThereAndKeepsTheRest) {
    // A whole number may stand as text, null leaves the default, and names of an enum may have any
    // case or be given as a number. The last number is 2^53 + 1, which would lose its final digit
    // on the way through a double.
    const auto rider = FromJson<Rider>(R"({ "Unknown": {}, "Id": "12", "Tyre": "hard", "Pace": null,
        "Stats": [5], "Laps": { "medium": 2, "7": 3, "SOFT": 1 }, "Ticks": 9007199254740993 })");
    EXPECT_EQ(rider.Name, "unnamed");
    EXPECT_EQ(rider.Id, 12);
    EXPECT_EQ(rider.Pace, 1);
    EXPECT_EQ(rider.Tyre, Compound::HARD);
    EXPECT_FALSE(rider.Bonus);
    // A list replaces the default one instead of adding to it.
    EXPECT_EQ(rider.Stats, std::vector<int>{5});
    EXPECT_EQ(rider.Ticks, 9007199254740993);
    // The map keeps the order of the text, not that of the enum.
    EXPECT_EQ(ToJson(rider.Laps), R"({"MEDIUM":2,"HARD":3,"SOFT":1})");
    EXPECT_EQ(FromJson<Rider>("").Id, -1);
    EXPECT_EQ(FromJson<Rider>("null").Id, -1);
}

TEST(Json, WritesInTableOrderAndReadsBack) {
    Rider rider;
    rider.Name = "Ana \"Flash\"\n";
    rider.Pace = 2;
    rider.Laps[Compound::HARD] = 4;
    const std::string text = ToJson(rider);
    // An enum is written as its number when it is a value but by its name when it is a key. A
    // float keeps its decimal point even when it is whole.
    EXPECT_EQ(text,
              R"({"Name":"Ana \"Flash\"\n","Id":-1,"Pace":2.0,"IsOut":false,"Tyre":1,"Bonus":null,)"
              R"("Stats":[1,2],"Laps":{"HARD":4},"Ticks":0})");
    EXPECT_EQ(ToJson(FromJson<Rider>(text)), text);
}

TEST(Json, FloatsTakeTheShortestFormThatReadsBack) {
    // Written as a double, 0.1f would come out as 0.10000000149.
    const std::pair<float, const char*> cases[] = {
        {0.1f, "0.1"}, {2.0f, "2.0"}, {1e30f, "1e+30"}, {-0.5f, "-0.5"}};
    for (const auto& [value, text] : cases) {
        EXPECT_EQ(ToJson(value), text);
        EXPECT_EQ(FromJson<float>(text), value);
    }
}

TEST(Json, FailuresNameThePlaceAndWhatStandsThere) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"Id": 1.5})", "Id: expected a whole number, found a number"},
        {R"({"Id": 40000})", "Id: expected a number from -32768 to 32767, found a whole number"},
        {R"({"Stats": [1, "two"]})", "Stats[1]: expected a whole number, found a text \"two\""},
        {R"({"Tyre": "wet"})", "Tyre: expected a known name, found a text \"wet\""},
        {"{\n  \"Id\": 1,,\n}", "line 2, column 11: syntax error"},
    };
    for (const auto& [text, message] : cases) {
        try {
            FromJson<Rider>(text, "Rider.json");
            ADD_FAILURE() << text;
        } catch (const Error& error) {
            // The message starts with the name given to FromJson, then the path to the value. For
            // broken syntax there is no path yet, so it gives the place in the text: column 11 is
            // the second comma.
            EXPECT_EQ(error.what(), std::string("Rider.json: ") + message);
        }
    }
}

TEST(Json, ContentMayHoldCommentsAndFreeValuesKeepTheirOrder) {
    JsonWriter writer;
    // Content may start with a byte order mark and may hold comments and trailing commas. A
    // repeated key keeps its first place but takes its last value, so z stays in front with 3.
    writer.Write(ParseContent(
        "\xEF\xBB\xBF{ // first\n \"z\": 1, /* then */ \"a\": [true, 2.0,], \"z\": 3, }"));
    EXPECT_EQ(writer.Take(), R"({"z":3,"a":[true,2.0]})");
    // Plain JSON allows none of these freedoms.
    EXPECT_THROW(ParseJson("{} // no"), Error);
    EXPECT_THROW(ParseContent("{} {}"), Error);
    // Whoever reads it calls itself for each level.
    EXPECT_THROW(ParseJson(std::string(100'000, '[') + std::string(100'000, ']')), Error);
}

struct Part {
    int ID = 0;
    std::optional<float> Weight;
    BOOST_DESCRIBE_CLASS(Part, (), (ID, Weight), (), ())
};

struct Team {
    std::optional<std::string> Motto;
    std::uint64_t Score = 1;
    double Luck = 0.5;
    std::unique_ptr<Part> Engine;
    std::vector<Part> Parts;
    std::array<int, 2> Colors = {1, 2};
    // These defaults are there before reading starts, which matters for the order of the keys in
    // the test below.
    OrderedMap<Compound, int> Chances = {{Compound::SOFT, 1}, {Compound::HARD, 2}};
    OrderedMap<std::uint16_t, std::vector<bool>> Claims;
    BOOST_DESCRIBE_CLASS(Team, (), (Motto, Score, Luck, Engine, Parts, Colors, Chances, Claims), (),
                         ())
};

TEST(Json, EveryKindOfMemberIsWrittenAndReadBack) {
    EXPECT_EQ(ToJson(Team()), R"({"Motto":null,"Score":1,"Luck":0.5,"Engine":null,"Parts":[],)"
                              R"("Colors":[1,2],"Chances":{"SOFT":1,"HARD":2},"Claims":{}})");
    Team team;
    team.Motto = "";
    // This is above the range of a signed 64-bit number.
    team.Score = UINT64_MAX;
    team.Engine = std::make_unique<Part>();
    team.Parts = {{7, 1.5f}, {8, {}}};
    // 9 has no name in the enum, so it is written as a number and has to be read back from one.
    team.Chances = {{Compound::HARD, 1}, {Compound::SOFT, 2}, {static_cast<Compound>(9), 3}};
    team.Claims = {{65535, {true, false}}};
    const std::string text = ToJson(team);
    EXPECT_EQ(text, R"({"Motto":"","Score":18446744073709551615,"Luck":0.5,)"
                    R"("Engine":{"ID":0,"Weight":null},)"
                    R"("Parts":[{"ID":7,"Weight":1.5},{"ID":8,"Weight":null}],"Colors":[1,2],)"
                    R"("Chances":{"HARD":1,"SOFT":2,"9":3},"Claims":{"65535":[true,false]}})");
    // A new team has the first two chances already, and they keep their places.
    Team back = FromJson<Team>(text);
    EXPECT_EQ(ToJson(back.Chances), R"({"SOFT":2,"HARD":1,"9":3})");
    // With the order put back, the rest of the two texts can be compared whole.
    back.Chances = team.Chances;
    EXPECT_EQ(ToJson(back), text);
}

TEST(Json, NoValueIsToldFromADefaultOne) {
    // For an optional, both empty text and null mean no value, while an empty record is a value
    // made of defaults.
    EXPECT_FALSE(FromJson<std::optional<Part>>(""));
    EXPECT_FALSE(FromJson<std::optional<Part>>("null"));
    EXPECT_TRUE(FromJson<std::optional<Part>>("{}"));
    EXPECT_FALSE(FromJson<Part>("{}").Weight);
    // A weight of 0 is a value as well and not the same as none.
    EXPECT_EQ(FromJson<Part>(R"({"Weight":0})").Weight, 0.0f);
}

TEST(Json, ValuesThatDoNotFitAreNamed) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"Score":-1})",
         "Score: expected a number from 0 to 18446744073709551615, found a whole number"},
        {R"({"Score":""})", "Score: expected a whole number, found a text \"\""},
        {R"({"Luck":"x"})", "Luck: expected a number, found a text \"x\""},
        {R"({"Motto":[]})", "Motto: expected a text, found a list"},
        {R"({"Parts":[{},{"ID":{}}]})", "Parts[1].ID: expected a whole number, found a record"},
        {R"({"Parts":[{"Weight":1e39}]})",
         "Parts[0].Weight: expected a smaller number, found a number"},
        {R"({"Colors":[1]})", "Colors: expected a list of 2, found a list"},
        {R"({"Chances":{"LOST":1}})", "Chances: unknown key \"LOST\""},
        {R"({"Claims":{"65536":[]}})", "Claims: unknown key \"65536\""},
        {R"({"Claims":{"7":[true,"no"]}})",
         "Claims.7[1]: expected true or false, found a text \"no\""},
        {"[]", "expected a record, found a list"},
        {"{} {}", "line 1, column 4: extra data"},
    };
    for (const auto& [text, message] : cases) {
        try {
            FromJson<Team>(text);
            ADD_FAILURE() << text;
        } catch (const Error& error) {
            // No file name was given, so the message starts with the path, or with the complaint
            // itself when the whole text is wrong. 1e39 is too large for a float, and 65536 is one
            // more than a 16-bit key can hold.
            EXPECT_STREQ(error.what(), message);
        }
    }
}

TEST(Json, AnyNumberReadsBackExactly) {
    // 5e-324 is the smallest double above zero. Infinity has no number in JSON, yet it has to
    // survive. Comparing does not tell 0.0 from -0.0.
    for (const double value : {0.0, -0.0, 1.0 / 3, 1e20, 5e-324, double(INFINITY)}) {
        EXPECT_EQ(FromJson<double>(ToJson(value)), value);
    }
    // NaN is not equal even to itself, so it needs a check of its own.
    EXPECT_TRUE(std::isnan(FromJson<float>(ToJson(NAN))));
    EXPECT_EQ(FromJson<std::int64_t>(ToJson(INT64_MIN)), INT64_MIN);

    Random random(3);
    for (int i = 0; i < 20'000; ++i) {
        // Dividing by 3 fills the lower bits of the double, which a value that started as a float
        // would leave at zero. The exponents stay well inside the range, so nothing overflows.
        const double wide = std::ldexp(random.Float(0.5f, 1) / 3.0, random.Integer(-300, 300));
        const float narrow = std::ldexp(random.Float(0.5f, 1), random.Integer(-120, 120));
        ASSERT_EQ(FromJson<double>(ToJson(wide)), wide);
        ASSERT_EQ(FromJson<float>(ToJson(narrow)), narrow);
    }
}

TEST(Json, AReadCanReportMistakesAndGoOn) {
    std::vector<std::string> problems;
    JsonReader reader;
    reader.RejectsUnknownMembers = true;
    // With Report set, a mistake is passed on here and reading continues; without it, the first
    // one throws.
    reader.Report = [&](const std::string& problem) { problems.push_back(problem); };
    const auto team = FromJson<Team>(
        R"({"Score":"much","Scroe":2,"Parts":[{"ID":1},5,{"ID":"x","Weight":3}],"Luck":4})",
        reader);
    // What cannot be read keeps its default, and a bad element still takes its place in the list:
    // the 5 becomes a default Part, and the third one keeps its weight although its ID failed.
    EXPECT_EQ(ToJson(team.Parts),
              R"([{"ID":1,"Weight":null},{"ID":0,"Weight":null},{"ID":0,"Weight":3.0}])");
    EXPECT_EQ(team.Luck, 4);
    EXPECT_EQ(problems, (std::vector<std::string>{
                            "Score: expected a whole number, found a text \"much\"",
                            "unknown member \"Scroe\"",
                            "Parts[1]: expected a record, found a whole number",
                            "Parts[2].ID: expected a whole number, found a text \"x\"",
                        }));
}

TEST(Json, AReadCanConvertATypeItsOwnWay) {
    using Tyre = std::optional<Compound>;
    JsonReader reader;
    // The conversion belongs to this reader and also applies to the elements of a list.
    reader.Convert<Tyre>([](Tyre& target, const JsonValue& value, JsonReader& reader) {
        if (value == "") return target.reset();
        // Calling the usual form directly passes by the conversion; going through the reader again
        // would lead back here without end.
        JsonForm<Tyre>::Read(target, value, reader);
    });
    EXPECT_EQ(FromJson<std::vector<Tyre>>(R"(["", "hard"])", reader),
              (std::vector<Tyre>{{}, Compound::HARD}));
    // A reader without the conversion still refuses an empty name.
    EXPECT_THROW(FromJson<std::vector<Tyre>>(R"([""])"), Error);
}

struct Prize {
    // The lists below own their prizes through pointers to this base, so deleting a Coins or Card
    // needs a virtual destructor, and dynamic_cast needs a virtual member.
    virtual ~Prize() = default;
    std::string Type;
    BOOST_DESCRIBE_CLASS(Prize, (), (Type), (), ())
};
struct Coins : Prize {
    int Amount = 0;
    BOOST_DESCRIBE_CLASS(Coins, (Prize), (Amount), (), ())
};
struct Card : Prize {
    int Id = 0;
    BOOST_DESCRIBE_CLASS(Card, (Prize), (Id), (), ())
};

}  // namespace

// Lists the classes that a Type may name when a Prize is read. A specialisation has to stand in
// the template's own namespace, which is why the unnamed one is closed and opened again, and it
// has to come before its first use in the test below.
template <>
struct JsonKinds<Prize> {
    static constexpr std::string_view Name = "Prize";
    static std::span<const JsonKind<Prize>> Table() {
        // The table is static because the span that is returned merely points to it.
        static const JsonKind<Prize> table[] = {MakeJsonKind<Coins, Prize>("Coins"),
                                                MakeJsonKind<Card, Prize>("Card")};
        return table;
    }
};

namespace {

TEST(Json, ARowsClassComesFromAClosedTable) {
    using Prizes = std::vector<std::unique_ptr<Prize>>;
    const std::string text = R"([{"Type":"Card","Id":3},null,{"Type":"Coins","Amount":50}])";
    const Prizes prizes = FromJson<Prizes>(text);
    // The null in the middle remains as an empty pointer, so the Coins are at index 2. The cast
    // throws if the wrong class was made.
    EXPECT_EQ(dynamic_cast<Coins&>(*prizes[2]).Amount, 50);
    EXPECT_EQ(ToJson(prizes), text);
    // Unlike the names of an enum, a Type has to match in its case, and without one there is no
    // class to fall back on.
    for (const auto& [wrong, message] :
         {std::pair(R"([{"Type":"card"}])", "[0]: Unknown Prize Type: card"),
          std::pair(R"([{"Id":3}])", "[0]: Type is missing")}) {
        try {
            FromJson<Prizes>(wrong);
            ADD_FAILURE() << wrong;
        } catch (const Error& error) {
            EXPECT_STREQ(error.what(), message);
        }
    }
}

TEST(Json, PlainTypesHaveFormsOfTheirOwn) {
    // A vector can be a list, which must be complete, or a record, where a missing member is 0.
    EXPECT_EQ(FromJson<Vector3>("[1, 2, 3]"), Vector3(1, 2, 3));
    EXPECT_EQ(FromJson<Vector3>(R"({"x": 1, "z": 3})"), Vector3(1, 0, 3));
    // Without an alpha part the colour is opaque.
    EXPECT_EQ(FromJson<Color>(R"("#FF0000")"), (Color{1, 0, 0, 1}));
    EXPECT_EQ(ToJson(Color{1, 0, 0, 0.5f}), R"({"r":1.0,"g":0.0,"b":0.0,"a":0.5})");
    EXPECT_THROW(FromJson<Vector3>("[1, 2]"), Error);
}

}  // namespace
}  // namespace Engine
