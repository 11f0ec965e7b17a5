#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_set>
#include <vector>

#include "engine/ui/text/Font.h"
#include "engine/ui/text/GlyphAtlas.h"
#include "engine/ui/text/IconSheet.h"

namespace Engine {

/// All that texts are drawn with. One set serves the whole program; texts keep a reference.
class Fonts {
public:
    /// Opens the fonts of the table. Those that are not installed are named in one log line.
    explicit Fonts(const std::string& folder = "/usr/share/fonts");

    /// The default font for a name that nobody knows; nothing when no font is installed.
    Font* Find(std::string_view name);
    /// The font that has the character: the wanted one, one of its fallbacks, one of the shared
    /// fallbacks or the default font. Nothing when none has it.
    Font* FontFor(Font* wanted, char32_t character);

    /// A font that came later, from a download perhaps. It replaces one of the same name.
    Font& Add(std::unique_ptr<Font> font);
    /// One of these fonts draws in all texts what theirs lack. Once more changes nothing.
    void ShareAsFallback(Font& font);
    void SetIcons(IconSheet icons);
    const IconSheet& Icons() const { return _icons; }
    /// Counts up when texts may look different.
    int Revision() const { return _revision; }

    GlyphAtlas Atlas;

private:
    Font* FallbackFor(const Font* wanted, char32_t character) const;

    std::vector<std::unique_ptr<Font>> _fonts;
    std::map<std::string, Font*, std::less<>> _byName;
    std::vector<Font*> _sharedFallbacks;
    std::unordered_set<char32_t> _missing;
    IconSheet _icons;
    int _revision = 0;
};

}  // namespace Engine
