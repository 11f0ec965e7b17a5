/*
 * Owns the loaded fonts and answers which of them shows a name or a character. The constructor
 * loads and then links them; Find looks up names, and FontFor goes from the wanted font through
 * its fallbacks and the shared ones to the standard font. Add, ShareAsFallback and SetIcons raise
 * _revision, since they can change what a text looks like.
 */
#include "engine/ui/text/Fonts.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "engine/base/Log.h"
#include "engine/ui/text/FontTable.h"

namespace Engine {

Fonts::Fonts(const std::string& folder) {
    std::string missing;
    for (const FontData& row : FontTable()) {
        auto font = Font::Load(std::string(row.Name), fmt::format("{}/{}", folder, row.File));
        if (font) {
            Add(std::move(font));
        } else {
            missing += fmt::format("{}{}", missing.empty() ? "" : ", ", row.File);
        }
    }
    if (!missing.empty()) Log::Warning("Fonts are not installed: " + missing);

    const auto known = [&](std::string_view name) {
        const auto found = _byName.find(name);
        return found == _byName.end() ? nullptr : found->second;
    };
    const auto addKnown = [&](std::vector<Font*>& list, std::string_view name) {
        if (Font* font = known(name)) list.push_back(font);
    };
    // A second pass, because bold fonts and fallbacks may stand further down the table. Those that
    // failed to load are left out, and Bold is then null.
    for (const FontData& row : FontTable()) {
        Font* font = known(row.Name);
        if (!font) continue;
        font->Bold = known(row.Bold);
        for (const std::string_view name : row.Fallbacks)
            addKnown(font->Fallbacks, name);
    }
    for (const std::string_view name : SharedFallbacks())
        addKnown(_sharedFallbacks, name);
}

Font* Fonts::Find(std::string_view name) {
    Font* standard = _fonts.empty() ? nullptr : _fonts.front().get();
    if (name.empty()) return standard;
    const auto found = _byName.find(name);
    if (found != _byName.end()) return found->second;
    Log::Warning(fmt::format("There is no font named '{}'", name));
    // Remembered, so that it is said once.
    return _byName.emplace(name, standard).first->second;
}

// Returns null when no font was wanted or none has the character; the latter is logged once per
// character.
Font* Fonts::FontFor(Font* wanted, char32_t character) {
    if (!wanted || wanted->GlyphOf(character) != 0) return wanted;
    if (Font* fallback = FallbackFor(wanted, character)) return fallback;
    if (_missing.insert(character).second)
        Log::Warning(fmt::format("No font has the character U+{:04X}", std::uint32_t{character}));
    return nullptr;
}

Font* Fonts::FallbackFor(const Font* wanted, char32_t character) const {
    for (const auto* list : {&wanted->Fallbacks, &_sharedFallbacks})
        for (Font* font : *list)
            if (font->GlyphOf(character) != 0) return font;
    // Needs at least one font, which holds whenever `wanted` came from Find.
    Font* standard = _fonts.front().get();
    return standard->GlyphOf(character) != 0 ? standard : nullptr;
}

Font& Fonts::Add(std::unique_ptr<Font> font) {
    Font& added = *_fonts.emplace_back(std::move(font));
    // Replaces an earlier entry of that name, including the standard font that Find remembered for
    // an unknown one.
    _byName.insert_or_assign(added.Name(), &added);
    ++_revision;
    return added;
}

void Fonts::ShareAsFallback(Font& font) {
    if (std::ranges::find(_sharedFallbacks, &font) != _sharedFallbacks.end()) return;
    _sharedFallbacks.push_back(&font);
    ++_revision;
}

void Fonts::SetIcons(IconSheet icons) {
    _icons = std::move(icons);
    ++_revision;
}

}  // namespace Engine
