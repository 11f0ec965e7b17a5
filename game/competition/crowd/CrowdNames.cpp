/*
 * Makes up a name and a country for a player. The first half is drawn from the whole list, and its
 * index decides the alphabet, which then limits the second half and the country. Names already
 * given are kept in _drawn, so one object has to serve all players whose names must differ.
 */
#include "game/competition/crowd/CrowdNames.h"

#include <fmt/format.h>

#include <span>
#include <vector>

#include "engine/base/Reflection.h"

namespace Orvane::Crowd {
namespace {

// A name is one half of each list, both of the same alphabet.
constexpr const char* FirstHalves[] = {
    "Apex",    "Late",     "Slip",   "Grid",     "Rapid",    "Gravel", "Night",  "Lucky", "Iron",
    "Storm",   "Wet",      "Solo",   "Kerb",     "Red",      "Blue",   "Velvet", "Turbo", "Silent",
    "Happy",   "Lean",     "Dusty",  "Copper",   "Sunny",    "Fast",   "Tiny",   "Brave", "Misty",
    "Salty",   "Amber",    "Polar",  "Lazy",     "Royal",    "Swift",  "Quiet",  "Wild",  "Last",
    "Быстрый", "Тихий",    "Смелый", "Рыжий",    "Северный", "Хитрый", "Ночной", "Белый", "はやい",
    "あおい",  "ゆうひの", "よるの", "ちいさな", "あかい",   "빠른",   "푸른",   "작은",  "붉은",
    "조용한",  "سريع",     "أزرق",   "هادئ",     "شجاع",     "ذهبي"};
constexpr const char* SecondHalves[] = {
    "Fox",    "Otter", "Wolf",  "Pilot",  "Comet",  "Bear",   "Queen",  "Ace",  "Lane",  "Rider",
    "Lina",   "Marek", "Nonna", "Jo",     "Piston", "Heron",  "Badger", "Mila", "Anton", "Crow",
    "Tomas",  "Finch", "Elbow", "Gear",   "Lynx",   "Noor",   "Pepe",   "Swan", "Bruno", "Ilse",
    "Rocket", "Moth",  "Kiki",  "Stig",   "Hare",   "Olga",   "Лис",    "Волк", "Кот",   "Ёж",
    "Гром",   "Барс",  "Ветер", "Заяц",   "きつね", "つばめ", "かぜ",   "ねこ", "くま",  "とら",
    "여우",   "바람",  "제비",  "고양이", "곰",     "صقر",    "برق",    "فهد",  "نمر",   "ذئب"};
// One index range has to serve both lists. Where an alphabet ends inside them isn't checked here:
// whoever adds a half adds one to each list, at the same alphabet, and moves the ends in
// Alphabets().
static_assert(std::size(FirstHalves) == std::size(SecondHalves));

struct Alphabet {
    int End;  // of its halves; they begin where those of the one before end
    std::vector<Country> Countries;
    bool IsReversed = false;  // "a falcon, a blue one"
};

const std::vector<Alphabet>& Alphabets() {
    using enum Country;
    static const std::vector<Alphabet> all = {
        {36, {}},  // anywhere
        {44, {RUSSIA, UKRAINE, BULGARIA}},
        {50, {JAPAN}},
        {55, {SOUTH_KOREA}},
        {60, {QATAR}, true},
    };
    return all;
}

}  // namespace

CrowdNames::Identity CrowdNames::Draw() {
    constexpr int Tries = 20;
    constexpr float InLatin = 0.85f;  // of all names
    // The Latin halves must stay the first row, since its end splits the two draws below.
    const int latin = Alphabets().front().End;
    const int first = _random.Float(0, 1) < InLatin
                          ? _random.Integer(0, latin)
                          : _random.Integer(latin, std::ssize(FirstHalves));
    // With first = 46 it passes the ends 36 and 44 and stops at 50, so second halves come from 44
    // to 49. The last end has to equal the length of the lists, or this would run off the table.
    int start = 0;
    const Alphabet* alphabet = Alphabets().data();
    while (first >= alphabet->End)
        start = alphabet++->End;

    Identity player;
    // Only the second half is drawn again. A Korean first half has just five names, so its sixth
    // player gets a number. No half contains a digit and _drawn grows with each name, so a
    // numbered name is new, too.
    for (int i = 0; i < Tries; ++i) {
        const int second = _random.Integer(start, alphabet->End);
        player.Name = alphabet->IsReversed
                          ? fmt::format("{} {}", SecondHalves[second], FirstHalves[first])
                          : fmt::format("{}{}", FirstHalves[first], SecondHalves[second]);
        if (i + 1 == Tries) player.Name += std::to_string(_drawn.size());
        if (_drawn.insert(player.Name).second) break;
    }
    const std::vector<Country> anywhere = Engine::EnumValues<Country>();
    const std::vector<Country>& countries =
        alphabet->Countries.empty() ? anywhere : alphabet->Countries;
    player.Country =
        countries[static_cast<std::size_t>(_random.Integer(0, static_cast<int>(countries.size())))];
    return player;
}

}  // namespace Orvane::Crowd
