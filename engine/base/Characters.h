#pragma once

#include <string>
#include <string_view>

namespace Engine {

// What a character is, the same on every machine and in every language. Each character has one
// counterpart in the other case, so a text keeps its number of characters.

bool IsLetter(char32_t character);
bool IsSpace(char32_t character);
char32_t ToLower(char32_t character);
char32_t ToUpper(char32_t character);

std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);
/// Without the white space at both ends.
std::string_view Trim(std::string_view text);

}  // namespace Engine
