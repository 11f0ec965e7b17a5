// A step by which a script finds texts that are too long for their place or too small to read, in
// any language.

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Script.h"
#include "engine/ui/Canvas.h"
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

/// In units of its canvas, as it is seen: shrunk by its room and by what it lies in.
float SeenSize(Label& label) {
    const auto* const canvas = label.GetObject().GetAbove<Canvas>();
    if (!canvas) return label.Size;
    const auto length = [](const Object& object) {
        return (object.ToWorld({0, 1, 0}) - object.Position()).Length();
    };
    return label.Layout().FontSize() * length(label.GetObject()) / length(canvas->GetObject());
}

bool IsTooSmall(Label& label) {
    constexpr float Smallest = 26.9f;
    constexpr float Nothing = 1;  // folded away, or about to grow
    if (label.Text.empty() || label.Font == "Icons") return false;
    const float size = SeenSize(label);
    return size > Nothing && size < Smallest;
}

Task<> NameTextsThatDontFit(Script::Words) {
    for (Label* label : Scenes::FindAll<Label>()) {
        const std::string path = label->GetObject().Path();
        if (IsTooLong(*label))
            Log::Warning(fmt::format("A text is too long for {}: {}", path, label->Text));
        if (IsTooSmall(*label))
            Log::Warning(fmt::format("A text of {:.0f} units is too small in {}: {}",
                                     SeenSize(*label), path, label->Text));
    }
    co_return;
}

[[maybe_unused]] const bool isTextTrialAdded =
    Script::AddStep("long-texts", "long-texts (names those that don't fit their place or are tiny)",
                    &NameTextsThatDontFit);

}  // namespace
}  // namespace Engine
