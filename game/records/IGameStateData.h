#pragma once

#include <boost/describe/class.hpp>
#include <string_view>
#include <type_traits>

#include "engine/base/Share.h"
#include "engine/base/Signal.h"

namespace Orvane::GameStateSystem {

/// A saved record of the player. Everybody gets it const: he reads its members and calls its
/// operations. Whatever writes a member, an operation of the record too, does so within Change.
class IGameStateData : public Engine::Counted {
public:
    mutable Engine::Signal<> OnBecomeDirty;

    /// Saves the record as it is and tells its listeners.
    virtual void SetDirty() const;
    /// The end of the record: nobody hears of it any more.
    virtual void Dispose() const { OnBecomeDirty.RemoveAll(); }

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

/// While a record is written. Of changes within changes only the outermost saves and tells.
class OpenChange {
public:
    explicit OpenChange(const IGameStateData& record);
    ~OpenChange();
    OpenChange(const OpenChange&) = delete;

    void Finish();

private:
    const IGameStateData& _record;
    bool _isOutermost;
    bool _isOpen = true;
};

}  // namespace Orvane::GameStateSystem

namespace Orvane {

/// The only way to write a record: at the end of the action it is saved, and its listeners hear of
/// it. After a failure neither happens. Answers what the action answers.
template <class T, class Action>
    requires std::is_base_of_v<GameStateSystem::IGameStateData, T>
auto Change(const T& record, const Action& action) {
    T& writable = const_cast<T&>(record);  // none is made const: they are only handed out so
    GameStateSystem::OpenChange change(record);
    if constexpr (std::is_void_v<std::invoke_result_t<const Action&, T&>>) {
        action(writable);
        change.Finish();
    } else {
        auto result = action(writable);
        change.Finish();
        return result;
    }
}

}  // namespace Orvane
