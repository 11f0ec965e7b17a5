/*
 * Checks who hears a signal, in what order, and what happens when handlers, owners or the signal
 * itself vanish, even during a raise. Handlers append to a shared string or count their calls, so
 * the result shows both order and number. The last test covers Ref, which likewise has to notice
 * that its target has ended.
 */
#include "engine/base/Signal.h"

#include <gtest/gtest.h>

#include <memory>
#include <optional>
#include <stdexcept>

#include "engine/base/Ref.h"

namespace Engine {
namespace {

struct Listener : Owner {
    explicit Listener(std::string* heard, char name = 'm') : Heard(heard), Name(name) {}
    void Hear(int number) { *Heard += Name + std::to_string(number); }
    std::string* Heard;
    char Name;
};

TEST(Signal, CallsInOrderAndForgetsEndedOwners) {
    Signal<int> signal;
    std::string heard;
    Listener stays(&heard, 'a');
    signal.Add(stays, &Listener::Hear);
    {
        Listener goes(&heard, 'b');
        signal.Add(goes, &Listener::Hear);
        // This handler has no owner, so it stays after the block while that of goes ends with it.
        signal.Add([&](int) { heard += "."; });
        signal.Raise(1);
    }
    signal.Raise(2);
    EXPECT_EQ(heard, "a1b1.a2.");
}

TEST(Signal, RemovesTheLastEqualHandler) {
    Signal<int> signal;
    std::string heard;
    Listener listener(&heard);
    signal.Add(listener, &Listener::Hear);
    signal.Add([&](int) { heard += "."; });
    signal.Add(listener, &Listener::Hear);
    signal.Remove(listener, &Listener::Hear);
    signal.Raise(1);
    // Taking away the first of the two equal handlers would leave ".m1" instead.
    EXPECT_EQ(heard, "m1.");
}

TEST(Signal, AnOwnerInThePlaceOfAnEndedOneIsAnother) {
    Signal<int> signal;
    std::string heard;
    std::optional<Listener> listener(std::in_place, &heard);
    signal.Add(*listener, &Listener::Hear);
    // The new listener is built in the same storage, so its address alone cannot tell it from the
    // old one.
    listener.emplace(&heard);
    EXPECT_FALSE(signal.Has(*listener, &Listener::Hear));
}

TEST(Signal, ARaiseWalksOverWhatWasThereWhenItBegan) {
    Signal<> signal;
    std::string heard;
    Subscription removed;
    std::optional<Listener> ended(std::in_place, &heard);
    signal.Add([&] {
        heard += "a";
        // The inner raise comes back into this handler, and the length check stops it from
        // recursing again.
        if (heard.size() > 1) return;
        removed.Remove();
        ended.reset();
        signal.Add([&] { heard += "n"; });
        signal.Raise();  // sees the changes, while the outer raise goes on as it began
    });
    removed = signal.Add([&] { heard += "r"; });
    signal.Add(*ended, [&] { heard += "x"; });
    signal.Raise();
    // The outer raise writes a, then the inner one writes a and n. Back outside, r is still called
    // although it was removed, but x is not, because its owner has ended.
    EXPECT_EQ(heard, "aanr");
}

TEST(Signal, AnExceptionEndsTheRaiseAndLeavesTheSignalWhole) {
    Signal<> signal;
    int calls = 0;
    Subscription thrower = signal.Add([&] { throw std::runtime_error("no"); });
    signal.Add([&] { ++calls; });
    EXPECT_THROW(signal.Raise(), std::runtime_error);
    thrower.Remove();
    signal.Raise();
    // The first raise stops at the throwing handler, so only the second raise reaches the counter.
    EXPECT_EQ(calls, 1);
}

TEST(Signal, ATokenOutlivesItsSignal) {
    auto signal = std::make_unique<Signal<>>();
    // The handler empties the unique_ptr during the call, so the raise goes through a plain
    // pointer taken beforehand.
    auto* raw = signal.get();
    Subscription token = signal->Add([&] { signal.reset(); });
    raw->Raise();  // its own handler destroys it
    EXPECT_FALSE(token.IsActive());
    token.Remove();
}

TEST(Signal, LetsGoOfWhatItsHandlersHeld) {
    Signal<> signal;
    const auto held = std::make_shared<int>();
    Subscription itself;
    itself = signal.Add([&, held] { itself.Remove(); });
    signal.Raise();
    // The handler removed itself while it was running, and its captured copy must still be
    // released by the end of the raise.
    EXPECT_EQ(held.use_count(), 1);

    // Its listeners come and go, and nobody raises it.
    std::string heard;
    for (int i = 0; i < 100; ++i) {
        Listener passing(&heard);
        signal.Add(passing, [held] {});
    }
    // Dead handlers may linger for a while, but adding must clear them out from time to time, or
    // about 100 copies would remain.
    EXPECT_LT(held.use_count(), 20);
}

struct Thing : Referable {
    using Referable::Die;
};
struct Interface {
    virtual ~Interface() = default;
};
struct Implementation : Thing, Interface {};

TEST(Ref, IsEmptyOnceItsTargetIsGone) {
    Share<Implementation> thing = MakeShare<Implementation>();
    const Ref<Implementation> ref(thing.Get());
    // Interface is not Referable itself, so this reference is made from one that already knows the
    // target.
    const Ref<Interface> asInterface(ref);
    const std::uint64_t id = thing->Id();
    EXPECT_TRUE(ref && asInterface);
    // The Share still holds the object here, yet the references already read as empty.
    thing->Die();
    EXPECT_TRUE(!ref && !asInterface && ref == nullptr);
    thing = nullptr;
    EXPECT_FALSE(ref);
    // The id stays readable after the target is gone and is not given to the next object.
    EXPECT_EQ(ref.Id(), id);
    EXPECT_NE(MakeShare<Thing>()->Id(), id);
}

}  // namespace
}  // namespace Engine
