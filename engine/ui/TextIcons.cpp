// Gives texts the icons of their `<sprite=N>` tags, from a sheet that tools/icons draws.

#include "engine/assets/Assets.h"
#include "engine/assets/Picture.h"
#include "engine/render/Display.h"
#include "engine/scene/Application.h"
#include "engine/ui/DrawingKit.h"

namespace Engine {
namespace {

constexpr std::string_view Sheet = "pictures/TextIcons";
constexpr int Columns = 4;
constexpr int Rows = 3;

void Open() {
    // It holds the picture, and with it the texture, for the whole run.
    static auto& sheet = *new Share<Picture>();
    if (!Assets::Has<Picture>(Sheet)) return;
    sheet = Assets::Get<Picture>(Sheet);
    if (!sheet) return;
    IconSheet icons;
    icons.Texture = Display::Textures().Of(sheet);
    for (int i = 0; i < Columns * Rows; ++i) {
        const Vector2 cell{1.0f / Columns, 1.0f / Rows};
        const Vector2 begin =
            Vector2{static_cast<float>(i % Columns), static_cast<float>(i / Columns)} * cell;
        icons.Icons.push_back({.TexMin = begin, .TexMax = begin + cell});
    }
    DrawingKit::Fonts().SetIcons(std::move(icons));
}

[[maybe_unused]] const bool opens =
    Application::AddStartHook(StartPhase::Icons, "Text icons", &Open);

}  // namespace
}  // namespace Engine
