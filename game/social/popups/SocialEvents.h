#pragma once

namespace Orvane::Friends {

// Each asks for a popup.
struct AddFriendPopupRequested {};
struct BuddiesHelperPopupRequested {};
struct DuelRequestPopupRequested {};
struct ProfileLooksPopupRequested {};
struct DeleteProfilePopupRequested {};

}  // namespace Orvane::Friends
