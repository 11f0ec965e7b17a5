#pragma once

#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"

namespace Engine {

/// An icon inside a text, from the icon sheet.
struct InlineIcon {
    std::uint32_t Index = 0;
    bool IsTinted = false;  // by the colour of the text around it
    Color Tint;
};

/// How characters differ from their label, from `Begin` to the next span.
struct TextSpan {
    std::size_t Begin = 0;
    std::string Font;  // empty: the label's
    bool IsBold = false;
    float SizeShare = 1;  // of the label's size
    float FixedSize = 0;  // above 0 it counts instead
    std::optional<Engine::Color> Color;
    std::optional<InlineIcon> Icon;  // stands for the span's one character
};

/// A text without its tags. Tags: `<color=red>`, `<color=#RRGGBBAA>`, `<b>`, `<size=35>`,
/// `<size=125%>`, `<font=NAME>`, and for icons `<sprite=N>`, `<sprite=N tint>`, `<sprite=N
/// color=#...>`.
struct RichText {
    static constexpr char32_t IconCharacter = 0xFFFC;

    std::u32string Characters;
    std::vector<TextSpan> Spans;  // the first begins at 0

    /// A tag left open lasts to the end; what is no tag of ours is shown as written.
    static RichText Parse(std::string_view text);
    /// Shows tags as written: for what other people typed.
    static RichText Plain(std::string_view text);
};

}  // namespace Engine
