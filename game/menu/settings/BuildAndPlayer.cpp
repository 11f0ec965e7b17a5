/*
 * Writes the game's version and the player's identity, separated by a dot, into the label on its
 * own object, which must have one.
 */
#include "game/menu/settings/BuildAndPlayer.h"

#include <fmt/format.h>

#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/services/connectivity/EmailHelper.h"

namespace Orvane {

REGISTER_COMPONENT(BuildAndPlayer);

void BuildAndPlayer::Show() {
    GetObject().Get<Engine::Label>()->SetText(
        fmt::format("{}  ·  {}", EmailHelper::Version(), EmailHelper::Player()));
}

}  // namespace Orvane
