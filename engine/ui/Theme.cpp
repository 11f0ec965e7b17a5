/*
 * Gives each colour of a theme its name once the theme's data is read, and asks for that data in a
 * start hook, provided it exists.
 */
#include "engine/ui/Theme.h"

#include "engine/assets/RegisterData.h"
#include "engine/scene/Application.h"

namespace Engine {

void Theme::OnRead() {
    for (const auto& [name, color] : Colors)
        Color::SetNamed(name, color);
}

namespace {

REGISTER_DATA(Theme);

// Before the first template is read.
[[maybe_unused]] const bool isRead = Application::AddStartHook(StartPhase::Theme, "Theme", [] {
    constexpr std::string_view Address = "Theme";
    if (Assets::Has<DataAsset>(Address)) Assets::Get<DataAsset>(Address);
});

}  // namespace

}  // namespace Engine
