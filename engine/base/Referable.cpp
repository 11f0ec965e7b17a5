/*
 * Numbers each object and keeps the Life record through which Refs learn that it is gone.
 */
#include "engine/base/Referable.h"

namespace Engine {

Referable::Referable() {
    static std::uint64_t lastId = 0;
    // Starts at 1, since a Ref that was never set answers 0.
    _id = ++lastId;
}

Referable::~Referable() {
    Die();
    if (_life) Forget(_life);
}

void Referable::Die() {
    _isAlive = false;
    if (_life) _life->IsAlive = false;
}

Referable::Life* Referable::Remember() const {
    // The first count is the object's own, given back in its destructor.
    if (!_life) _life = new Life{_id, 1, _isAlive};
    ++_life->Refs;
    return _life;
}

}  // namespace Engine
