#pragma once

#include <functional>

namespace Orvane {

/// While one lives, whoever changes the player's records tells nobody: what belongs together is
/// booked first. At the end of the outermost one everybody hears what has changed, once. What a
/// listener throws then goes to the log, and undoes nothing.
class HeldNotices {
public:
    HeldNotices();
    ~HeldNotices();
    HeldNotices(const HeldNotices&) = delete;

    /// At once, unless notices are held. `what` has changed: it is told once, and must still be
    /// there at the end of the booking.
    template <class Notice>
    static void Tell(const void* what, const Notice& notice) {
        if (!AreHeld()) return notice();
        Keep(what, notice);
    }

private:
    static bool AreHeld();
    static void Keep(const void* what, std::function<void()> notice);
};

}  // namespace Orvane
