#pragma once

#include <string_view>

namespace Engine {

/// White space at which lines may break. No-break spaces are none.
bool IsBreakingSpace(char32_t character);

/// Whether a new line may begin at `text[at]`, which is not the first character. Words stay whole,
/// also in Japanese, which has no spaces between them: "ライダーの|能力を|見る".
bool MayBreakBefore(std::u32string_view text, std::size_t at);

}  // namespace Engine
