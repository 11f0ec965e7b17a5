/*
 * A smart pointer whose count lives in the target itself: each non-empty Share adds one through
 * AddShare and gives it back through ReleaseShare. Since no separate count exists, a raw pointer
 * to a target already held can be wrapped again.
 */
#pragma once

#include <type_traits>
#include <utility>

#include "engine/base/Counted.h"

namespace Engine {

/// Holds a Counted thing in memory.
template <class T>
class Share {
public:
    Share() = default;
    Share(std::nullptr_t) {}
    explicit Share(T* target) : _target(target) {
        if (_target) _target->AddShare();
    }
    Share(const Share& other) : Share(other._target) {}
    // Takes over the other's count and leaves it empty, so the count isn't touched.
    Share(Share&& other) noexcept : _target(std::exchange(other._target, nullptr)) {}
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Share(const Share<U>& other) : Share(other.Get()) {}
    ~Share() {
        if (_target) _target->ReleaseShare();
    }
    // The parameter is already a copy or a moved value, so one operator serves both. The old
    // target is released when `other` ends, after the new one is in place, which also makes
    // self-assignment harmless.
    Share& operator=(Share other) noexcept {
        std::swap(_target, other._target);
        return *this;
    }

    T* Get() const { return _target; }
    T* operator->() const { return _target; }
    T& operator*() const { return *_target; }
    explicit operator bool() const { return _target != nullptr; }
    friend bool operator==(const Share& a, const Share& b) { return a._target == b._target; }

private:
    T* _target = nullptr;
};

template <class T, class... Args>
Share<T> MakeShare(Args&&... args) {
    return Share<T>(new T(std::forward<Args>(args)...));
}

}  // namespace Engine
