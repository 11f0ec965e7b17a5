#pragma once

#include <boost/describe/class.hpp>
#include <string_view>

#include "engine/base/Share.h"
#include "engine/base/Signal.h"

namespace Orvane::GameStateSystem {

/// A saved record of the player. Everybody gets it const and reads it. Its operations that write
/// aren't const: they are reached by Edit, which saves.
class IGameStateData : public Engine::Counted {
public:
    mutable Engine::Signal<> OnBecomeDirty;

    /// Has the player's record of this kind saved, and tells this one's listeners.
    virtual void SetDirty() const;
    /// The end of the record: nobody hears of it any more.
    virtual void Dispose() const { OnBecomeDirty.RemoveAll(); }
    std::string_view Key() const { return _key; }

protected:
    /// Its name among the stored values, and that of a single value which other players can look
    /// for.
    explicit IGameStateData(std::string_view key, std::string_view publishedKey = {})
        : _key(key), _publishedKey(publishedKey) {}

private:
    std::string_view _key;
    std::string_view _publishedKey;

    BOOST_DESCRIBE_CLASS(IGameStateData, (), (), (), ())
};

}  // namespace Orvane::GameStateSystem
