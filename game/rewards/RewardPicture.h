/*
 * Gives rewards one common way from an asset address to a picture.
 */
#pragma once

#include <string>

#include "engine/assets/Picture.h"
#include "engine/base/Task.h"

namespace Orvane::RewardSystem {

Engine::Task<Engine::Share<Engine::Picture>> LoadRewardPicture(std::string address);

}  // namespace Orvane::RewardSystem
