#pragma once

#include <string_view>

namespace Orvane::Friends {

// Records forget players only by a list that was really read: without the cloud nobody seems to
// exist. Where no service keeps friends, everybody counts as one.

bool KnowsFriends();
bool IsFriend(std::string_view playerID);

}  // namespace Orvane::Friends
