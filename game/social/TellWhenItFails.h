#pragma once

#include "engine/base/Task.h"

namespace Orvane::Friends {

/// For what a button asks of the cloud: the player hears when it didn't come to pass.
void TellWhenItFails(Engine::Task<bool> deed);

}  // namespace Orvane::Friends
