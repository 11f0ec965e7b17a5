#include "engine/base/Signal.h"

#include <algorithm>

namespace Engine {

void SignalSlots::Add(Share<SignalSlot> slot) {
    // Without raises nothing else would ever clear away the slots of ended owners.
    if (_running == 0 && _slots.size() == _slots.capacity()) Tidy();
    _slots.push_back(std::move(slot));
}

void SignalSlots::Remove(SignalSlot& slot) {
    if (slot.RemovedAt != 0) return;
    slot.RemovedAt = ++_moment;
    slot.Unlink();
    _hasRemoved = true;
    if (_running == 0) Tidy();
}

SignalSlot* SignalSlots::FindLast(const void* target,
                                  const std::array<std::byte, 2 * sizeof(void*)>& method) const {
    for (auto slot = _slots.rbegin(); slot != _slots.rend(); ++slot) {
        const bool isSame = (*slot)->Target == target && (*slot)->Method == method;
        // An owner that has ended may have left its place in memory to this one.
        const bool isSubscribed = (*slot)->RemovedAt == 0 && !(*slot)->HasOwnerEnded;
        if (isSame && isSubscribed) return slot->Get();
    }
    return nullptr;
}

void SignalSlots::RemoveAll() {
    ++_moment;
    for (const Share<SignalSlot>& slot : _slots) {
        if (slot->RemovedAt != 0) continue;
        slot->RemovedAt = _moment;
        slot->Unlink();
    }
    _hasRemoved = true;
    if (_running == 0) Tidy();
}

std::size_t SignalSlots::CountSubscribed() const {
    return static_cast<std::size_t>(std::count_if(
        _slots.begin(), _slots.end(),
        [](const auto& slot) { return slot->RemovedAt == 0 && !slot->HasOwnerEnded; }));
}

void SignalSlots::Tidy() {
    _hasRemoved = false;
    // What a handler held may, while it goes, reach back to this signal: let go of it last.
    std::vector<Share<SignalSlot>> gone;
    std::erase_if(_slots, [&](const Share<SignalSlot>& slot) {
        const bool isGone = slot->RemovedAt != 0 || slot->HasOwnerEnded;
        if (isGone) gone.push_back(slot);
        return isGone;
    });
}

SignalRaise::SignalRaise(SignalSlots& slots)
    : _slots(&slots), _count(slots._slots.size()), _moment(++slots._moment) {
    ++slots._running;
}

SignalRaise::~SignalRaise() {
    if (--_slots->_running == 0 && _slots->_hasRemoved) _slots->Tidy();
}

void Subscription::Remove() {
    if (_slot) _slots->Remove(*_slot);
    *this = {};
}

}  // namespace Engine
