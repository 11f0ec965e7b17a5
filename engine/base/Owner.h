#pragma once

#include "engine/base/LinkedList.h"

namespace Engine {

/// Something that ends with its owner: a subscription, a timer, a tween.
class Belonging : public Link {
public:
    virtual void OwnerEnded() = 0;

protected:
    ~Belonging() = default;
};

/// Has subscriptions, timers and tweens that end when it does, so that nobody unsubscribes by hand.
class Owner {
public:
    Owner() = default;
    Owner(const Owner&) {}
    Owner& operator=(const Owner&) { return *this; }

    bool HasEnded() const { return _hasEnded; }
    /// Refused when the owner has ended: then the belonging is told so at once.
    void Take(Belonging& belonging);

protected:
    ~Owner() { EndBelongings(); }
    void EndBelongings();

private:
    LinkedList<Belonging> _belongings;
    bool _hasEnded = false;
};

}  // namespace Engine
