// A step by which a script finds texts that are too long for their place, in any language.

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Script.h"
#include "engine/ui/Label.h"

namespace Engine {
namespace {

/// Whether the text, shrunk as far as it may, is larger than its rectangle.
bool IsTooLong(Label& label) {
    constexpr float Tolerance = 0.35f;  // of the size: a line's upper and lower ends are empty
    if (label.Text.empty() || label.Size <= 0) return false;
    TextLayout& layout = label.Layout();
    const Vector2 room =
        label.Rect().Size() - label.Padding.BottomLeft() - label.Padding.TopRight();
    const float size = layout.FontSize();
    const float scale = size / label.Size;
    const Vector2 needed = label.IsWrapped ? layout.PreferredSize(room.X / scale) * scale
                                           : layout.PreferredSize() * scale;
    const bool isTooHigh = layout.LineCount() > 1 && needed.Y > room.Y + Tolerance * size;
    return isTooHigh || needed.X > room.X + Tolerance * size;
}

Task<> NameLongTexts(Script::Words) {
    for (Label* label : Scenes::FindAll<Label>()) {
        if (!IsTooLong(*label)) continue;
        Log::Warning(
            fmt::format("A text is too long for {}: {}", label->GetObject().Path(), label->Text));
    }
    co_return;
}

[[maybe_unused]] const bool isAdded = Script::AddStep(
    "long-texts", "long-texts (names those that don't fit their place)", &NameLongTexts);

}  // namespace
}  // namespace Engine
