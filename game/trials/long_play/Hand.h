#pragma once

#include <string>
#include <string_view>

#include "engine/base/Task.h"
#include "engine/scene/Object.h"

/// What somebody can do who sees the screen and has one finger. Objects are named as in scripts.
namespace Orvane::Hand {

/// One that a finger would meet now; none when it isn't there, or lies under something else.
Engine::Object* Sees(std::string_view path);
/// Scrolls to it first, if it lies in a list.
Engine::Task<> Tap(std::string path);
/// Only if he sees it; answers whether he did.
Engine::Task<bool> TapIfSeen(std::string path);
/// Until the screen has answered a tap.
Engine::Task<> Pause();

}  // namespace Orvane::Hand
