#pragma once

#include "game/core/text/OthersName.h"

namespace Orvane::Friends {

using Orvane::OthersName;

}  // namespace Orvane::Friends
