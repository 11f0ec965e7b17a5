#pragma once

#include "game/core/service/IService.h"

namespace Orvane {

/// The player's friends, and who would like to be one. Nothing asks for it yet.
class IFriendService : public Service::IService {};

}  // namespace Orvane
