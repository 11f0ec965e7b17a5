/*
 * Looks up texts in the asset index under a fixed prefix and reads their files on each call,
 * without a cache. Replacements are consulted only by Read, not by ReadFolder.
 */
#include "engine/assets/TextResources.h"

#include "engine/assets/Assets.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

constexpr std::string_view Kind = "Text";
constexpr std::string_view Home = "resources/";

TextResources::Texts& Replaced() {
    static auto& replaced = *new TextResources::Texts();
    return replaced;
}

// A failed read is logged and gives none, so callers of Read can't tell it from a missing text.
std::optional<std::string> ReadFile(const AssetRecord& record) {
    try {
        return Files::ReadText(Assets::Index().FileOf(record));
    } catch (...) {
        Log::Exception("text " + record.Address);
        return std::nullopt;
    }
}

}  // namespace

std::optional<std::string> TextResources::Read(std::string_view name) {
    const auto replaced = Replaced().find(name);
    if (replaced != Replaced().end()) return replaced->second;
    const AssetRecord* record = Assets::Index().Find(std::string(Home).append(name));
    if (!record || record->Kind != Kind) return std::nullopt;
    return ReadFile(*record);
}

void TextResources::Replace(Texts texts) {
    Replaced() = std::move(texts);
}

std::vector<TextResources::Text> TextResources::ReadFolder(std::string_view folder) {
    // The closing slash keeps out neighbours with the same beginning: "Profanity" doesn't match
    // "resources/ProfanityOld/en".
    const std::string start = std::string(Home).append(folder) + "/";
    std::vector<Text> texts;
    for (const AssetRecord& record : Assets::Index().All()) {
        if (record.Kind != Kind || !record.Address.starts_with(start)) continue;
        if (auto text = ReadFile(record))
            texts.push_back({record.Address.substr(Home.size()), std::move(*text)});
    }
    return texts;
}

}  // namespace Engine
