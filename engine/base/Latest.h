#pragma once

#include <cstdint>

#include "engine/base/Owner.h"
#include "engine/base/Share.h"

namespace Engine {

/// Tells a flow whether a newer one has begun meanwhile, for lists, cards and pictures that reload:
///
///     const auto run = _loading.Begin();
///     Picture picture = co_await Load(address);
///     if (run.IsOutdated()) co_return;
class Latest {
public:
    explicit Latest(const Owner& owner) : _owner(owner) {}
    ~Latest() { ++_runs->Newest; }

    class Run;
    Run Begin();
    /// Outdates what runs without beginning anew.
    void Drop() { ++_runs->Newest; }

private:
    struct Runs : Counted {
        std::uint32_t Newest = 0;
    };

    const Owner& _owner;
    Share<Runs> _runs = MakeShare<Runs>();
};

class Latest::Run {
public:
    /// Also when the owner has ended.
    bool IsOutdated() const { return _runs->Newest != _number || _owner.HasEnded(); }

private:
    friend class Latest;
    Run(const Owner& owner, Share<Runs> runs) : _owner(owner), _runs(runs), _number(runs->Newest) {}

    const Owner& _owner;
    Share<Runs> _runs;
    std::uint32_t _number;
};

inline Latest::Run Latest::Begin() {
    ++_runs->Newest;
    return Run(_owner, _runs);
}

}  // namespace Engine
