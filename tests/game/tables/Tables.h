#pragma once

#include <fmt/format.h>

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "engine/assets/StringTable.h"
#include "engine/base/Json.h"

namespace Orvane {

/// All published tables as texts, the texts of the game, and what is wrong with both.
class Tables {
public:
    /// With the game's own content.
    explicit Tables(const std::filesystem::path& content);

    std::map<std::string, std::string, std::less<>> Texts;
    std::vector<std::string> Problems;  // "SERIES 3: the broken rule"

    /// A table that can't be read, or has members that nobody knows, is a problem itself.
    template <class T>
    T Read(std::string_view table) {
        try {
            Engine::JsonReader reader;
            reader.RejectsUnknownMembers = true;
            return Engine::FromJson<T>(Texts.at(std::string(table)), reader, table);
        } catch (const std::exception& problem) {
            Problems.push_back(problem.what());
            return {};
        }
    }
    template <class Id>
    void Check(bool holds, std::string_view table, const Id& id, std::string_view rule) {
        if (!holds) Problems.push_back(fmt::format("{} {}: {}", table, id, rule));
    }
    /// Whether there is an English text, which every other language falls back to.
    bool HasText(std::string_view key) const { return _english.Find(key) || _names.Find(key); }
    const std::string* FindText(std::string_view key) const { return _english.Find(key); }
    const std::filesystem::path& Content() const { return _content; }

private:
    std::filesystem::path _content;
    Engine::StringTable _english;
    Engine::StringTable _names;
};

// The rules, by what the tables are about. Each adds its problems.
void CheckCompetition(Tables& tables);
void CheckCards(Tables& tables);
void CheckPacks(Tables& tables);
void CheckChallenges(Tables& tables);
void CheckRewards(Tables& tables);
void CheckShop(Tables& tables);

}  // namespace Orvane
