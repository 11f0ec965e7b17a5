/*
 * Counts the seconds down on a label and settles the task that Play gave out.
 */
#include "engine/cloud/local/TestAdvertisement.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Engine::Cloud {

REGISTER_COMPONENT(TestAdvertisement);

// Must come before the first OnFrame, since a _left of 0 settles the task at once.
Task<bool> TestAdvertisement::Play(float seconds) {
    _left = seconds;
    return _end.Task();
}

void TestAdvertisement::OnFrame() {
    _left -= Time::UnscaledFrameTime();
    // Rounded up and at least 1: with 4.2 seconds left it shows 5.
    if (_countdown)
        _countdown->SetText(std::to_string(std::max(1, static_cast<int>(std::ceil(_left)))));
    if (_left <= 0) _end.Settle(true);
}

}  // namespace Engine::Cloud
