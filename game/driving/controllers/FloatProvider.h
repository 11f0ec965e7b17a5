#pragma once

#include <vector>

namespace Zelvic {

/// A number that someone else knows and that may change at any time:
///
///     wheel.AddStiffnessMultiplier(FloatProvider::Of<&Tyre::Grip>(tyre));
///
/// Whoever gives one takes it back before he is gone.
class FloatProvider {
public:
    template <auto Method, class T>
    static FloatProvider Of(const T& owner) {
        return {&owner, [](const void* known) {
                    return static_cast<float>((static_cast<const T*>(known)->*Method)());
                }};
    }

    float Value() const { return _read(_owner); }
    friend bool operator==(const FloatProvider& a, const FloatProvider& b) = default;

private:
    using Reader = float (*)(const void*);
    FloatProvider(const void* owner, Reader read) : _owner(owner), _read(read) {}

    const void* _owner;
    Reader _read;
};

/// Those who have a say in one value. A copy of the value's holder starts without any.
class FloatProviders {
public:
    FloatProviders() = default;
    FloatProviders(const FloatProviders&) {}
    FloatProviders& operator=(const FloatProviders&) { return *this; }

    void Add(FloatProvider provider) { _providers.push_back(provider); }
    /// The first one that equals it.
    void Remove(FloatProvider provider);

    /// 1 without any.
    float Product() const;
    /// 1 and what each one adds to or takes from 1.
    float SumOfOffsets() const;

private:
    std::vector<FloatProvider> _providers;
};

}  // namespace Zelvic
