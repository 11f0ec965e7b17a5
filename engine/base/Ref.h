#pragma once

#include <concepts>
#include <functional>
#include <memory>
#include <type_traits>
#include <typeinfo>
#include <utility>

#include "engine/base/Referable.h"

namespace Engine {

/// "a reference to LocalizedText is empty"
[[noreturn]] void ThrowEmptyReference(const std::type_info& target);

/// Names an object, a component or a data asset, and is empty once that is gone. T may be an
/// interface. Reaching through an empty one throws, so that a forgotten reference in a file ends a
/// hook or a task, and not the game.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Ref(U* target) {
        if (target) Set(target, AsReferable(target)->Remember());
    }
    Ref(const Ref& other) : _target(other._target), _life(other._life) {
        if (_life) ++_life->Refs;
    }
    Ref(Ref&& other) noexcept
        : _target(std::exchange(other._target, nullptr)),
          _life(std::exchange(other._life, nullptr)) {}
    template <class U>
        requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>)
    Ref(const Ref<U>& other) : Ref(other.Get()) {}
    ~Ref() {
        if (_life) Referable::Forget(_life);
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(_target, other._target);
        std::swap(_life, other._life);
        return *this;
    }

    T* Get() const { return _life && _life->IsAlive ? _target : nullptr; }
    T* operator->() const { return std::addressof(**this); }
    T& operator*() const {
        T* target = Get();
        if (!target) [[unlikely]]
            ThrowEmptyReference(typeid(T));
        return *target;
    }
    explicit operator bool() const { return Get() != nullptr; }

    /// The target's identity number, also after it is gone; 0 when none was ever set.
    std::uint64_t Id() const { return _life ? _life->Id : 0; }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

private:
    // What an interface names is no Referable by type, yet always is one.
    template <class U>
    static const Referable* AsReferable(const U* target) {
        if constexpr (std::derived_from<U, Referable>) {
            return target;
        } else {
            return dynamic_cast<const Referable*>(target);
        }
    }
    void Set(T* target, Referable::Life* life) {
        _target = target;
        _life = life;
    }

    T* _target = nullptr;
    Referable::Life* _life = nullptr;
};

template <class T>
Ref(T*) -> Ref<T>;

}  // namespace Engine

template <class T>
struct std::hash<Engine::Ref<T>> {
    std::size_t operator()(const Engine::Ref<T>& ref) const {
        return std::hash<std::uint64_t>()(ref.Id());
    }
};
