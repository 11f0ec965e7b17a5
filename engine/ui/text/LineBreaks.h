#pragma once

#include <string_view>

namespace Engine {

/// White space at which lines may break. No-break spaces are none.
bool IsBreakingSpace(char32_t character);

/// Whether a new line may begin at `text[at]`, which is not the first character. Words stay whole,
/// Korean ones too. Chinese and Japanese break between characters, but small kana, closing brackets
/// and the like never begin a line, and opening brackets never end one.
bool MayBreakBefore(std::u32string_view text, std::size_t at);

}  // namespace Engine
