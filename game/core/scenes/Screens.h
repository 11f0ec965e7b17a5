#pragma once

#include "game/core/scenes/ISceneLoadingService.h"

/// What stands beside the scene that stays open.
namespace Orvane::SceneLoading::Screens {

/// A template that is shown by itself has a scene of this name around it.
inline constexpr std::string_view StandName = "Opened";

/// Waits until the game has started and its first screen is there.
Engine::Task<Engine::Share<ISceneLoadingService>> EndOfStart();
Engine::Task<> Close(Engine::Share<ISceneLoadingService> scenes);
/// Does nothing when it isn't open.
void CloseOne(std::string_view address);

}  // namespace Orvane::SceneLoading::Screens
