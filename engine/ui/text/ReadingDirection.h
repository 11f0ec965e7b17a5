#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

namespace Engine {

/// Even levels run from left to right, odd ones from right to left, each within the one below.
struct ReadingLevel {
    std::uint8_t Own = 0;
    std::uint8_t Paragraph = 0;
};

/// One a character. Each paragraph takes its direction from its first letter. Nothing when all of
/// the text runs from left to right.
std::vector<ReadingLevel> FindReadingLevels(std::u32string_view text);

}  // namespace Engine
