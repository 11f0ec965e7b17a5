#pragma once

#include "game/core/service/IService.h"

namespace Orvane {

/// The friends whom the player has on the device's games platform. Nothing asks for them yet.
class IExternalFriendService : public Service::IService {};

}  // namespace Orvane
