/*
 * Lists the fonts as constants and hands them out as views. Fonts loads every row first and links
 * them by name afterwards, so a row may name one that stands below it. The order counts: the first
 * font that loads becomes the standard one, and fallbacks are asked from left to right.
 */
#include "engine/ui/text/FontTable.h"

namespace Engine {
namespace {

// Each entry must equal a Name in the table below, since Fonts passes over unknown names without a
// word. Being first, Arabic is asked before CJK.
constexpr std::string_view REGULAR_FALLBACKS[] = {"Arabic", "CJK"};
// Bold fonts fall back to bold ones, so that a mixed text keeps its weight. The shared fallbacks,
// asked later, are the regular ones.
constexpr std::string_view BOLD_FALLBACKS[] = {"Arabic Bold", "CJK Bold"};

// The first is the default font. All of them have figures of equal width.
constexpr FontData FONTS[] = {
    {.Name = "GameText-Regular SDF",
     .File = "truetype/roboto/unhinted/RobotoTTF/Roboto-Regular.ttf",
     .Bold = "GameText-Bold SDF",
     .Fallbacks = REGULAR_FALLBACKS},
    {.Name = "GameText-Bold SDF",
     .File = "truetype/roboto/unhinted/RobotoTTF/Roboto-Bold.ttf",
     .Bold = "GameText-Bold SDF",
     .Fallbacks = BOLD_FALLBACKS},
    {.Name = "GameDisplay-Bold SDF",
     .File = "truetype/roboto/unhinted/RobotoCondensed-BoldItalic.ttf",
     .Bold = "GameDisplay-Bold SDF",
     .Fallbacks = BOLD_FALLBACKS},
    {.Name = "GameDisplay-LightExpanded SDF",
     .File = "truetype/roboto/unhinted/RobotoTTF/Roboto-LightItalic.ttf",
     .Bold = "GameDisplay-MediumExpanded SDF",
     .Fallbacks = REGULAR_FALLBACKS},
    {.Name = "GameDisplay-MediumExpanded SDF",
     .File = "truetype/roboto/unhinted/RobotoTTF/Roboto-MediumItalic.ttf",
     .Bold = "GameDisplay-MediumExpanded SDF",
     .Fallbacks = BOLD_FALLBACKS},
    // Shows an icon for its name: "settings", "arrow_back".
    {.Name = "Icons", .File = "truetype/material-design-icons-iconfont/MaterialIcons-Regular.ttf"},
    {.Name = "Arabic", .File = "truetype/noto/NotoSansArabic-Regular.ttf"},
    {.Name = "Arabic Bold", .File = "truetype/noto/NotoSansArabic-Bold.ttf"},
    {.Name = "CJK", .File = "opentype/noto/NotoSansCJK-Regular.ttc"},
    {.Name = "CJK Bold", .File = "opentype/noto/NotoSansCJK-Bold.ttc"},
    {.Name = "Latin", .File = "truetype/noto/NotoSans-Regular.ttf"},
    {.Name = "Hebrew", .File = "truetype/noto/NotoSansHebrew-Regular.ttf"},
    {.Name = "Thai", .File = "truetype/noto/NotoSansThai-Regular.ttf"},
    {.Name = "Devanagari", .File = "truetype/noto/NotoSansDevanagari-Regular.ttf"},
    {.Name = "Symbols", .File = "truetype/noto/NotoSansSymbols-Regular.ttf"},
    {.Name = "Symbols 2", .File = "truetype/noto/NotoSansSymbols2-Regular.ttf"},
    {.Name = "Mathematics", .File = "truetype/noto/NotoSansMath-Regular.ttf"},
};

// Players may type any script as their name.
constexpr std::string_view SHARED_FALLBACKS[] = {
    "Arabic", "CJK", "Latin", "Hebrew", "Thai", "Devanagari", "Symbols", "Symbols 2", "Mathematics",
};

}  // namespace

// The view stays valid for the whole run, as do the names in it, because the table is a constant
// of static lifetime.
std::span<const FontData> FontTable() {
    return FONTS;
}

// Arabic and CJK stand here again for fonts without fallbacks of their own, such as Icons.
std::span<const std::string_view> SharedFallbacks() {
    return SHARED_FALLBACKS;
}

}  // namespace Engine
