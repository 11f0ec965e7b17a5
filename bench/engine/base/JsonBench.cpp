/*
 * Measures how fast a table of 5,000 described records is read from JSON and written to it.
 * MakeCards builds the same rows on each call; ReadTable turns them into text before its loop and
 * times only the parsing, while WriteTable times only the writing. Both report the bytes handled,
 * which the library shows as a rate.
 */
#include "engine/base/Json.h"

#include <benchmark/benchmark.h>

namespace Engine::JsonBench {

enum class Rarity { COMMON, RARE, EPIC, LEGENDARY };
BOOST_DESCRIBE_ENUM(Rarity, COMMON, RARE, EPIC, LEGENDARY)

/// Like the rows of a card catalogue.
struct Card {
    std::uint16_t ID = 0;
    std::string NameKey;
    std::string Address;
    Rarity Rarity = Rarity::COMMON;
    float Weight = 0;
    bool IsHidden = false;
    std::optional<std::uint32_t> Price;
    // Needs the qualified name, because the member Rarity above hides the enumeration inside this
    // struct.
    OrderedMap<JsonBench::Rarity, float> Stats;
    std::vector<int> Levels;
    BOOST_DESCRIBE_CLASS(Card, (),
                         (ID, NameKey, Address, Rarity, Weight, IsHidden, Price, Stats, Levels), (),
                         ())
};

std::vector<Card> MakeCards() {
    std::vector<Card> cards(5'000);
    for (std::size_t i = 0; i < cards.size(); ++i) {
        Card& card = cards[i];
        card.ID = static_cast<std::uint16_t>(i);
        card.NameKey = "Cards.Parts.LocalisedName." + std::to_string(i);
        card.Address = "IMG_PARTS_PLACEHOLDER_" + std::to_string(i * 7);
        card.Rarity = static_cast<enum Rarity>(i % 4);
        card.Weight = static_cast<float>(i) * 0.1f;
        // Rows divisible by three have no price, so both states of the optional occur: row 3 has
        // none, row 4 costs 40.
        if (i % 3) card.Price = i * 10;
        card.Stats[Rarity::COMMON] = 0.25f;
        card.Stats[Rarity::EPIC] = static_cast<float>(i) / 7;
        card.Levels = {1, 20, 300, 4000};
    }
    return cards;
}

void ReadTable(benchmark::State& state) {
    const std::string text = ToJson(MakeCards());
    for (auto _ : state)
        benchmark::DoNotOptimize(FromJson<std::vector<Card>>(text));
    state.SetBytesProcessed(static_cast<std::int64_t>(text.size() * state.iterations()));
}
BENCHMARK(ReadTable)->Name("Json/read 5,000 records")->Unit(benchmark::kMillisecond);

void WriteTable(benchmark::State& state) {
    const std::vector<Card> cards = MakeCards();
    std::size_t size = 0;
    for (auto _ : state)
        size += ToJson(cards).size();
    // Already the sum over all iterations, unlike the size of one text in ReadTable, which is
    // multiplied by their number.
    state.SetBytesProcessed(static_cast<std::int64_t>(size));
}
BENCHMARK(WriteTable)->Name("Json/write 5,000 records")->Unit(benchmark::kMillisecond);

}  // namespace Engine::JsonBench
