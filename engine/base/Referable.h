#pragma once

#include <cstdint>

#include "engine/base/Counted.h"

namespace Engine {

/// What a Ref can name: it may be gone from the game while its memory is still held. Counted is a
/// virtual base, so that a component can also implement interfaces that are counted themselves.
class Referable : public virtual Counted {
public:
    /// Never given twice, so it serves as a key.
    std::uint64_t Id() const { return _id; }
    bool IsAlive() const { return _isAlive; }

protected:
    Referable();
    ~Referable() override;
    /// From here on every Ref to this reads as empty.
    void Die();
    /// For its own last hooks: Refs that name it read again, although it is gone.
    void AnswerRefs(bool isAnswering) {
        if (_life) _life->IsAlive = isAnswering;
    }

private:
    template <class T>
    friend class Ref;

    // Outlives the thing itself for as long as some Ref names it.
    struct Life {
        std::uint64_t Id;
        std::uint32_t Refs;
        bool IsAlive;
    };
    Life* Remember() const;
    static void Forget(Life* life) {
        if (--life->Refs == 0) delete life;
    }

    std::uint64_t _id;
    mutable Life* _life = nullptr;
    bool _isAlive = true;
};

}  // namespace Engine
