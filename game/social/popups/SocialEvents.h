#pragma once

#include <string>

namespace Orvane::Friends {

// Each asks for a popup.
struct AddFriendPopupRequested {};
struct BuddiesHelperPopupRequested {};
struct DuelRequestPopupRequested {};
struct ProfileLooksPopupRequested {};
struct DeleteProfilePopupRequested {};
struct BlockPlayerPopupRequested {
    std::string PlayerID;
    std::string Name;  // as lists show it
};

}  // namespace Orvane::Friends
