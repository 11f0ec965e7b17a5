#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <vector>

#include "engine/base/Owner.h"
#include "engine/base/Share.h"

namespace Engine {

/// One handler of one signal.
class SignalSlot : public Counted, public Belonging {
public:
    void OwnerEnded() override { HasOwnerEnded = true; }

    // Who was subscribed, to find it again: the object and its method's bytes; all zero for a
    // lambda.
    const void* Target = nullptr;
    std::array<std::byte, 2 * sizeof(void*)> Method{};

    std::uint64_t RemovedAt = 0;  // in raises of this signal; 0 while subscribed
    bool HasOwnerEnded = false;
};

/// The list of handlers, apart from the signal, so that a raise and a token may outlive it.
class SignalSlots : public Counted {
public:
    void Add(Share<SignalSlot> slot);
    void Remove(SignalSlot& slot);
    SignalSlot* FindLast(const void* target,
                         const std::array<std::byte, 2 * sizeof(void*)>& method) const;
    void RemoveAll();
    std::size_t CountSubscribed() const;

private:
    friend class SignalRaise;
    void Tidy();

    std::vector<Share<SignalSlot>> _slots;
    std::uint64_t _moment = 0;  // counts raises and removals, to tell which came first
    int _running = 0;
    bool _hasRemoved = false;
};

/// One walk over the handlers that were there when it began.
class SignalRaise {
public:
    explicit SignalRaise(SignalSlots& slots);
    ~SignalRaise();

    /// The next handler that is to hear this raise, or none.
    SignalSlot* Next() {
        while (_index < _count) {
            SignalSlot* slot = _slots->_slots[_index++].Get();
            const bool wasRemovedBefore = slot->RemovedAt != 0 && slot->RemovedAt < _moment;
            if (!wasRemovedBefore && !slot->HasOwnerEnded) return slot;
        }
        return nullptr;
    }

private:
    Share<SignalSlots> _slots;
    std::size_t _index = 0;
    std::size_t _count;
    std::uint64_t _moment;
};

/// The token of one subscription. It remembers the very signal that it joined.
class Subscription {
public:
    Subscription() = default;
    Subscription(Share<SignalSlots> slots, Share<SignalSlot> slot)
        : _slots(std::move(slots)), _slot(std::move(slot)) {}

    /// Does nothing when it has ended already.
    void Remove();
    bool IsActive() const { return _slot && _slot->RemovedAt == 0 && !_slot->HasOwnerEnded; }

private:
    Share<SignalSlots> _slots;
    Share<SignalSlot> _slot;
};

/// Calls its handlers at once and in order of subscription. A handler added during a raise waits
/// for the next one; one removed during it is still called, unless its owner has ended. What a
/// handler throws ends the raise and reaches the raiser.
template <class... Args>
class Signal {
public:
    using Handler = std::function<void(Args...)>;

    Signal() = default;
    /// Handlers belong to the signal that they joined; a copy starts without any.
    Signal(const Signal&) {}
    Signal& operator=(const Signal&) { return *this; }
    ~Signal() {
        if (_slots) _slots->RemoveAll();
    }

    /// Subscribes until the owner ends. An owner that has ended is refused.
    Subscription Add(Owner& owner, Handler handler) {
        return Add(&owner, nullptr, {}, std::move(handler));
    }
    template <class T, class Base>
        requires std::derived_from<T, Owner>
    Subscription Add(T& owner, void (Base::*method)(Args...)) {
        return Add(&owner, &owner, Bytes(method),
                   [&owner, method](Args... args) { (owner.*method)(args...); });
    }
    /// A method may also leave out what the signal carries.
    template <class T, class Base>
        requires(std::derived_from<T, Owner> && sizeof...(Args) > 0)
    Subscription Add(T& owner, void (Base::*method)()) {
        return Add(&owner, &owner, Bytes(method), [&owner, method](Args...) { (owner.*method)(); });
    }
    /// Subscribes for as long as this signal lives, or until the token removes it.
    Subscription Add(Handler handler) { return Add(nullptr, nullptr, {}, std::move(handler)); }

    /// Takes away the last subscription of this method of this object, if there is one.
    template <class T, class Method>
    void Remove(T& owner, Method method) {
        if (!_slots) return;
        if (SignalSlot* slot = _slots->FindLast(&owner, Bytes(method))) _slots->Remove(*slot);
    }
    template <class T, class Method>
    bool Has(T& owner, Method method) const {
        return _slots && _slots->FindLast(&owner, Bytes(method));
    }
    void RemoveAll() {
        if (_slots) _slots->RemoveAll();
    }
    std::size_t CountHandlers() const { return _slots ? _slots->CountSubscribed() : 0; }
    bool HasHandlers() const { return CountHandlers() > 0; }

    void Raise(Args... args) const {
        if (!_slots) return;
        SignalRaise raise(*_slots);
        while (SignalSlot* slot = raise.Next())
            static_cast<Slot*>(slot)->Call(args...);
    }

private:
    struct Slot : SignalSlot {
        Handler Call;
    };

    template <class Method>
    static auto Bytes(Method method) {
        std::array<std::byte, 2 * sizeof(void*)> bytes{};
        static_assert(sizeof(method) <= sizeof(bytes));
        std::memcpy(bytes.data(), &method, sizeof(method));
        return bytes;
    }

    Subscription Add(Owner* owner, const void* target,
                     const std::array<std::byte, 2 * sizeof(void*)>& method, Handler handler) {
        if (owner && owner->HasEnded()) return {};
        Share<Slot> slot = MakeShare<Slot>();
        slot->Call = std::move(handler);
        slot->Target = target;
        slot->Method = method;
        if (!_slots) _slots = MakeShare<SignalSlots>();
        _slots->Add(slot);
        if (owner) owner->Take(*slot);
        return {_slots, slot};
    }

    Share<SignalSlots> _slots;
};

}  // namespace Engine
