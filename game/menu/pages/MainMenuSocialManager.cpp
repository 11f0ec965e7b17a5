#include "game/menu/pages/MainMenuSocialManager.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuSocialManager);

}  // namespace Orvane
