/*
 * Rewrites raw names character by character as capitalised words, or as a text key with the words
 * joined after a prefix.
 */
#include "game/core/utils/NameUtility.h"

#include <algorithm>

#include "engine/base/Characters.h"
#include "engine/base/Utf8.h"

namespace Orvane::Utils::NameUtility {

std::string Beautify(std::string_view rawName) {
    std::string words;
    bool isFirst = true;
    while (!rawName.empty()) {
        const char32_t raw = Engine::TakeCharacter(rawName);
        const char32_t character = raw == '_' ? ' ' : raw;
        Engine::AppendUtf8(words,
                           isFirst ? Engine::ToUpper(character) : Engine::ToLower(character));
        // Only a space or an underscore starts a new word, so each of several in a row stays as a
        // space.
        isFirst = character == ' ';
    }
    return words;
}

std::string Beautify(std::string_view rawName, std::string_view key) {
    std::string words = Beautify(rawName);
    // The spaces may go only now: they decided where the capitals stand.
    std::erase(words, ' ');
    return std::string(key) + "." + words;
}

}  // namespace Orvane::Utils::NameUtility
