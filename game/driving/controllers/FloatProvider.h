#pragma once

#include <concepts>
#include <vector>

#include "engine/base/Owner.h"
#include "engine/base/Share.h"

namespace Zelvic {

/// A number that someone else knows and that may change at any time:
///
///     wheel.AddStiffnessMultiplier(FloatProvider::Of<&Tyre::Grip>(tyre));
///
/// It ends with its owner, and then has no say any more.
class FloatProvider {
public:
    template <auto Method, std::derived_from<Engine::Owner> T>
    static FloatProvider Of(T& owner) {
        FloatProvider provider;
        provider._source->Known = &owner;
        provider._source->Read = [](const void* known) {
            return static_cast<float>((static_cast<const T*>(known)->*Method)());
        };
        owner.Take(*provider._source);
        return provider;
    }

    bool HasEnded() const { return !_source->Known; }
    float Value() const { return _source->Read(_source->Known); }
    friend bool operator==(const FloatProvider& a, const FloatProvider& b) {
        return a._source->Known == b._source->Known && a._source->Read == b._source->Read;
    }

private:
    struct Source : Engine::Counted, Engine::Belonging {
        void OwnerEnded() override { Known = nullptr; }

        const void* Known = nullptr;
        float (*Read)(const void*) = nullptr;
    };

    FloatProvider() : _source(Engine::MakeShare<Source>()) {}

    Engine::Share<Source> _source;
};

/// Those who have a say in one value. A copy of the value's holder starts without
/// any.
class FloatProviders {
public:
    FloatProviders() = default;
    FloatProviders(const FloatProviders&) {}
    FloatProviders& operator=(const FloatProviders&) { return *this; }

    void Add(FloatProvider provider);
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
