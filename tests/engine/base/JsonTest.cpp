#include "engine/base/Json.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/base/JsonForms.h"

namespace Engine {
namespace {

enum class Compound { SOFT, MEDIUM, HARD = 7 };
BOOST_DESCRIBE_ENUM(Compound, SOFT, MEDIUM, HARD)

struct Named {
    std::string Name = "unnamed";
    BOOST_DESCRIBE_CLASS(Named, (), (Name), (), ())
};

struct Rider : Named {
    std::int16_t Id = -1;
    float Pace = 1;
    bool IsOut = false;
    Compound Tyre = Compound::MEDIUM;
    std::optional<int> Bonus;
    std::vector<int> Stats = {1, 2};
    OrderedMap<Compound, int> Laps;
    std::int64_t Ticks = 0;
    BOOST_DESCRIBE_CLASS(Rider, (Named), (Id, Pace, IsOut, Tyre, Bonus, Stats, Laps, Ticks), (), ())
};

TEST(Json, ReadsWhatIsThereAndKeepsTheRest) {
    const auto rider = FromJson<Rider>(R"({ "Unknown": {}, "Id": "12", "Tyre": "hard", "Pace": null,
        "Stats": [5], "Laps": { "medium": 2, "7": 3, "SOFT": 1 }, "Ticks": 9007199254740993 })");
    EXPECT_EQ(rider.Name, "unnamed");
    EXPECT_EQ(rider.Id, 12);
    EXPECT_EQ(rider.Pace, 1);
    EXPECT_EQ(rider.Tyre, Compound::HARD);
    EXPECT_FALSE(rider.Bonus);
    EXPECT_EQ(rider.Stats, std::vector<int>{5});
    EXPECT_EQ(rider.Ticks, 9007199254740993);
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
    EXPECT_EQ(text, R"({"Name":"Ana \"Flash\"\n","Id":-1,"Pace":2.0,"IsOut":false,"Tyre":1,"Bonus":null,)"
                    R"("Stats":[1,2],"Laps":{"HARD":4},"Ticks":0})");
    EXPECT_EQ(ToJson(FromJson<Rider>(text)), text);
}

TEST(Json, FloatsTakeTheShortestFormThatReadsBack) {
    const std::pair<float, const char*> cases[] = {{0.1f, "0.1"}, {2.0f, "2.0"}, {1e30f, "1e+30"}, {-0.5f, "-0.5"}};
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
            FromJson<Rider>(text);
            ADD_FAILURE() << text;
        } catch (const Error& error) {
            EXPECT_STREQ(error.what(), message);
        }
    }
}

TEST(Json, ContentMayHoldCommentsAndFreeValuesKeepTheirOrder) {
    JsonWriter writer;
    writer.Write(ParseContent("\xEF\xBB\xBF{ // first\n \"z\": 1, /* then */ \"a\": [true, 2.0,], \"z\": 3, }"));
    EXPECT_EQ(writer.Take(), R"({"z":3,"a":[true,2.0]})");
    EXPECT_THROW(ParseJson("{} // no"), Error);
}

struct Prize {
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

template <>
struct JsonKinds<Prize> {
    static std::span<const JsonKind<Prize>> Table() {
        static const JsonKind<Prize> table[] = {MakeJsonKind<Coins, Prize>("Coins"), MakeJsonKind<Card, Prize>("Card")};
        return table;
    }
};

namespace {

TEST(Json, ARowsClassComesFromAClosedTable) {
    using Prizes = std::vector<std::unique_ptr<Prize>>;
    const std::string text = R"([{"Type":"Card","Id":3},null,{"Type":"Coins","Amount":50}])";
    const Prizes prizes = FromJson<Prizes>(text);
    EXPECT_EQ(dynamic_cast<Coins&>(*prizes[2]).Amount, 50);
    EXPECT_EQ(ToJson(prizes), text);
    EXPECT_THROW(FromJson<Prizes>(R"([{"Type":"card"}])"), Error);
}

TEST(Json, PlainTypesHaveFormsOfTheirOwn) {
    EXPECT_EQ(FromJson<Vector3>("[1, 2, 3]"), Vector3(1, 2, 3));
    EXPECT_EQ(FromJson<Vector3>(R"({"x": 1, "z": 3})"), Vector3(1, 0, 3));
    EXPECT_EQ(FromJson<Color>(R"("#FF0000")"), (Color{1, 0, 0, 1}));
    EXPECT_EQ(ToJson(Color{1, 0, 0, 0.5f}), R"({"r":1.0,"g":0.0,"b":0.0,"a":0.5})");
    EXPECT_THROW(FromJson<Vector3>("[1, 2]"), Error);
}

TEST(OrderedMap, KeepsTheOrderOfItsKeysWithAndWithoutAnIndex) {
    for (const int size : {5, 100}) {
        OrderedMap<int, int> map;
        for (int i = 0; i < size; ++i)
            map[(i * 7) % size] = i;
        map[0] = 42;
        EXPECT_TRUE(map.Remove(7 % size));
        EXPECT_EQ(map.Find(7 % size), nullptr);
        EXPECT_EQ(*map.Find(14 % size), 2);
        EXPECT_EQ(map.begin()->second, 42);
        EXPECT_EQ(map.Size(), static_cast<std::size_t>(size - 1));
    }
}

TEST(Reflection, NamesTypesWithTheirNamespace) {
    EXPECT_EQ(TypeName<Error>(), "Engine.Error");
    EXPECT_EQ(ShortTypeName(typeid(Coins)), "Coins");
    EXPECT_EQ(ParseEnum<Compound>("Soft"), Compound::SOFT);
    EXPECT_EQ(EnumName(Compound::HARD), "HARD");
}

}  // namespace
}  // namespace Engine
