#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace Engine {

/// Takes the first character off `text`, which is not empty. A broken sequence gives U+FFFD.
char32_t TakeCharacter(std::string_view& text);
void AppendUtf8(std::string& text, char32_t character);

/// The length in 16-bit units, as stored names and their limits count it: most characters are one
/// unit, the rare ones (emoji) two.
std::size_t CountUnits(std::string_view text);
/// The first `units` 16-bit units. A character that would be cut in half is left out.
std::string_view CutToUnits(std::string_view text, std::size_t units);

}  // namespace Engine
