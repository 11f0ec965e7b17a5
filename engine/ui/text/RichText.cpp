/*
 * Turns a string with tags into plain characters and spans that describe their look. The parser
 * walks the input once and takes either a whole tag or a single character at each step. Opening or
 * closing a tag begins a new span at the current end of the characters; an icon's tag also adds
 * one character to stand for it. Text that is to show its tags passes through the same character
 * filter, but gets one span.
 */
#include "engine/ui/text/RichText.h"

#include <algorithm>
#include <charconv>
#include <utility>

#include "engine/base/Utf8.h"

namespace Engine {
namespace {

// The number must fill the whole text: "12" is read, while "12px" and an empty text give nothing.
template <class Number>
std::optional<Number> ReadNumber(std::string_view text) {
    Number number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return number;
}

/// Splits at the first `separator`; the second part is empty without one.
std::pair<std::string_view, std::string_view> Cut(std::string_view text, char separator) {
    const std::size_t at = text.find(separator);
    if (at == std::string_view::npos) return {text, {}};
    return {text.substr(0, at), text.substr(at + 1)};
}

std::string_view WithoutQuotes(std::string_view text) {
    if (text.size() < 2 || text.front() != '"' || text.back() != '"') return text;
    return text.substr(1, text.size() - 2);
}

bool SetColor(TextSpan& span, std::string_view value) {
    const auto color = Color::FromText(value);
    if (color) span.Color = color;
    return color.has_value();
}

// The span is changed even when a value such as in `<b=1>` is refused. That does no harm, since
// Open hands in a copy.
bool SetBold(TextSpan& span, std::string_view value) {
    span.IsBold = true;
    return value.empty();
}

bool SetSize(TextSpan& span, std::string_view value) {
    const bool isShare = value.ends_with('%');
    if (isShare) value.remove_suffix(1);
    const auto size = ReadNumber<float>(value);
    // Written as a negation so that NaN is refused as well, which from_chars can read.
    if (!size || !(*size > 0)) return false;
    // Both fields are set, so that an inner tag fully replaces an outer one: "125%" gives a share
    // of 1.25 and no fixed size, "35" a fixed size of 35. Nested shares do not multiply.
    span.SizeShare = isShare ? *size / 100 : 1;
    span.FixedSize = isShare ? 0 : *size;
    return true;
}

bool SetFont(TextSpan& span, std::string_view value) {
    span.Font = value;
    return !value.empty();
}

/// "3", "3 tint", "3 color=#FF8000FF" or both.
bool SetIcon(TextSpan& span, std::string_view value) {
    auto [number, words] = Cut(value, ' ');
    const auto index = ReadNumber<std::uint32_t>(number);
    if (!index) return false;
    InlineIcon icon{.Index = *index};
    // Empty words, from doubled spaces, are skipped; an unknown word or a colour that cannot be
    // read refuses the whole tag.
    while (!words.empty()) {
        const auto [word, rest] = Cut(words, ' ');
        words = rest;
        const auto color = Color::FromText(Cut(word, '=').second);
        if (word == "tint") {
            icon.IsTinted = true;
        } else if (word.starts_with("color=") && color) {
            icon.Tint = *color;
        } else if (!word.empty()) {
            return false;
        }
    }
    span.Icon = icon;
    return true;
}

// The address of an entry in the table below identifies the kind of tag when it is closed.
struct TagData {
    std::string_view Name;
    /// False when the value makes no sense.
    bool (*Apply)(TextSpan& span, std::string_view value);
};

constexpr TagData Tags[] = {
    {"color", SetColor}, {"b", SetBold}, {"size", SetSize}, {"font", SetFont}, {"sprite", SetIcon},
};

/// What has no picture becomes a space, with a width or without.
char32_t TakeVisible(std::string_view& text) {
    const char32_t character = TakeCharacter(text);
    if (character == U'\n' || (character >= U' ' && character != 0x7F)) return character;
    return character == U'\t' ? U' ' : char32_t{0x200B};
}

class Parser {
public:
    RichText Run(std::string_view text) {
        _text.Characters.reserve(text.size());
        // Open and Begin look at the last span, so there must be one before the first tag.
        _text.Spans.emplace_back();
        while (!text.empty()) {
            // When this is no tag, just the "<" is taken as text, and the search for tags goes on
            // right behind it.
            if (text[0] == '<' && TakeTag(text)) continue;
            _text.Characters += TakeVisible(text);
        }
        return std::move(_text);
    }

private:
    // The value points into the text given to Run, which must outlive the parsing.
    struct OpenTag {
        const TagData* Tag;
        std::string_view Value;
    };

    bool TakeTag(std::string_view& text) {
        // Another "<" before the end means that this one opens no tag.
        const std::size_t end = text.find_first_of("<>", 1);
        if (end == std::string_view::npos || text[end] == '<') return false;
        std::string_view inside = text.substr(1, end - 1);
        const bool isClosing = inside.starts_with('/');
        if (isClosing) inside.remove_prefix(1);

        // A closing tag may repeat the value: </font=NAME>.
        const auto [name, value] = Cut(inside, '=');
        const auto* tag = std::ranges::find(Tags, name, &TagData::Name);
        if (tag == std::end(Tags)) return false;
        if (isClosing) {
            Close(tag);
        } else if (!Open({tag, WithoutQuotes(value)})) {
            return false;
        }
        text.remove_prefix(end + 1);
        return true;
    }

    bool Open(const OpenTag& opened) {
        // Works on a copy, so a refused value leaves neither a span nor an open tag behind.
        TextSpan span = _text.Spans.back();
        if (!opened.Tag->Apply(span, opened.Value)) return false;
        _open.push_back(opened);
        Begin(span);
        if (!span.Icon) return true;
        _text.Characters += RichText::IconCharacter;
        // Closed at once, so that the icon's span covers exactly its one character and what
        // follows looks as before.
        Close(opened.Tag);
        return true;
    }

    /// Ends the last open tag of this kind, also when others were opened after it.
    void Close(const TagData* tag) {
        const auto last = std::find_if(_open.rbegin(), _open.rend(),
                                       [&](const OpenTag& open) { return open.Tag == tag; });
        // A closing tag without an open one changes nothing, yet TakeTag still removes it from the
        // text.
        if (last == _open.rend()) return;
        _open.erase(std::next(last).base());
        // Spans do not remember what they replaced, so the look is built anew from the tags still
        // open. In `<color=red><size=20><color=blue>a</color>b` the b is red again and keeps size
        // 20. The values were accepted when opened, so the results need no check.
        TextSpan span;
        for (const OpenTag& open : _open)
            open.Tag->Apply(span, open.Value);
        Begin(span);
    }

    void Begin(TextSpan span) {
        span.Begin = _text.Characters.size();
        // A span that got no characters is replaced, which keeps the beginnings strictly rising:
        // `<b><size=20>a` yields one span at 0. The shaper steps one span at a time and relies on
        // this.
        const bool isLastEmpty = _text.Spans.back().Begin == span.Begin;
        if (isLastEmpty) _text.Spans.pop_back();
        _text.Spans.push_back(span);
    }

    RichText _text;
    std::vector<OpenTag> _open;
};

}  // namespace

RichText RichText::Parse(std::string_view text) {
    return Parser().Run(text);
}

RichText RichText::Plain(std::string_view text) {
    RichText plain;
    plain.Spans.emplace_back();
    plain.Characters.reserve(text.size());
    while (!text.empty())
        plain.Characters += TakeVisible(text);
    return plain;
}

}  // namespace Engine
