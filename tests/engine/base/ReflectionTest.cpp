/*
 * Checks what can be learned about described types at run time: their members, class names and
 * enumeration values. The small types at the top carry Boost descriptions, and the tests read them
 * back through the reflection functions.
 */
#include "engine/base/Reflection.h"

#include <gtest/gtest.h>

#include <vector>

#include "engine/base/Error.h"

namespace Engine::ReflectionTests {

// The gap before 7 leaves values such as 3 without a name.
enum class Compound : std::uint8_t { Soft, Medium, Hard = 7 };
BOOST_DESCRIBE_ENUM(Compound, Soft, Medium, Hard)

class Part {
public:
    // A virtual function is what lets typeid see the real class behind a Part reference.
    virtual ~Part() = default;
    void Mend() {}

    int Wear = 1;

private:
    int _id = 2;
    // The lists are bases, then public, protected and private members. Standing inside the class,
    // the description can reach _id.
    BOOST_DESCRIBE_CLASS(Part, (), (Mend, Wear), (), (_id))
};

class Tyre : public Part {
public:
    float Grip = 3;

private:
    int _laps = 4;
    BOOST_DESCRIBE_CLASS(Tyre, (Part), (Grip), (), (_laps))
};

template <class T>
struct Pair {};

TEST(Reflection, MembersComeBaseFirstAndWithoutOperations) {
    std::vector<std::pair<std::string_view, float>> members;
    const Tyre tyre;
    ForEachMember(tyre, [&](std::string_view name, const auto& member) {
        // Both int and float members are turned into float so that one list can hold them.
        members.emplace_back(name, static_cast<float>(member));
    });
    const std::vector<std::pair<std::string_view, float>> expected = {
        {"Wear", 1.0f}, {"_id", 2.0f}, {"Grip", 3.0f}, {"_laps", 4.0f}};
    EXPECT_EQ(members, expected);
}

TEST(Reflection, TypesAreNamedByTheirRealClass) {
    const Tyre tyre;
    const Part& part = tyre;
    EXPECT_EQ(TypeName(typeid(part)), "Engine.ReflectionTests.Tyre");
    EXPECT_EQ(ShortTypeName(typeid(part)), "Tyre");
    EXPECT_EQ(TypeName<Error>(), "Engine.Error");
    EXPECT_EQ(ShortTypeName<int>(), "int");
    // Only the outer name is shortened; the template argument keeps its namespace.
    EXPECT_EQ(ShortTypeName<Pair<Part>>(), "Pair<Engine.ReflectionTests.Part>");
}

TEST(Reflection, EnumerationsAreListedAndParsed) {
    EXPECT_EQ(EnumValues<Compound>(),
              std::vector({Compound::Soft, Compound::Medium, Compound::Hard}));
    EXPECT_EQ(EnumName(Compound::Hard), "Hard");
    // A value without a name is written as its number.
    EXPECT_EQ(EnumName(static_cast<Compound>(3)), "3");

    const struct {
        const char* Text;
        std::optional<Compound> Value;
    } cases[] = {
        {"Medium", Compound::Medium}, {"hARD", Compound::Hard}, {"Har", std::nullopt},
        {"7", std::nullopt},          {"", std::nullopt},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Text);
        // Parsing ignores case but wants a whole name, so "Har" fails, and so does "7" although it
        // is the value of Hard.
        EXPECT_EQ(ParseEnum<Compound>(c.Text), c.Value);
    }
}

}  // namespace Engine::ReflectionTests
