/*
 * Colours the screen and ring meshes to match the bike on show. It applies the player's bike on
 * creation, and after that whatever each MainMenuBikeChangedEvent carries.
 */
#include "game/menu/hub/MainMenuBackgroundChanger.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuBackgroundChanger);

using Engine::Color;
using Engine::PropertyValues;

void MainMenuBackgroundChanger::OnCreated() {
    EventBus<MainMenuBikeChangedEvent>::Register(*this, &MainMenuBackgroundChanger::OnBikeChanged);
    // The event only tells of changes, so the first colours are set by hand.
    if (const auto bike = MainMenuBikeChangedEvent::BikeOfPlayer())
        OnBikeChanged(MainMenuBikeChangedEvent::Of(*bike));
}

void MainMenuBackgroundChanger::OnBikeChanged(const MainMenuBikeChangedEvent& event) {
    constexpr std::size_t MostColors = 3;
    const std::vector<std::string>& colors = event.MainMenuColors;
    // Without menu colours the lamps keep their old colour too, not just the screens.
    if (colors.empty()) return;
    PropertyValues screen;
    // Property names count from 1: two colours set _Color1 and _Color2 and leave _Color3 without
    // an override. Text that is no colour becomes a default Color.
    for (std::size_t i = 0; i < std::min(colors.size(), MostColors); ++i)
        screen.Set(fmt::format("_Color{}", i + 1), Color::FromHex(colors[i]).value_or(Color{}));
    for (const auto& mesh : _meshScreens)
        mesh->SetOverrides(screen);

    PropertyValues lamp;
    lamp.Set("_BaseColor", Color::FromHex(event.Color).value_or(Color{}));
    for (const auto& mesh : _meshRings)
        mesh->SetOverrides(lamp);
}

}  // namespace Orvane
