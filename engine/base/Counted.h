#pragma once

#include <cstdint>

namespace Engine {

/// Lives as long as somebody holds a Share in it. For the main thread only: the count is plain.
class Counted {
public:
    Counted() = default;
    Counted(const Counted&) {}
    Counted& operator=(const Counted&) { return *this; }
    virtual ~Counted() = default;

    void AddShare() const { ++_shares; }
    void ReleaseShare() const {
        if (--_shares == 0) delete this;
    }
    std::uint32_t Shares() const { return _shares; }

private:
    mutable std::uint32_t _shares = 0;
};

}  // namespace Engine
