#pragma once

#include "game/records/GameState.h"

namespace Orvane {

namespace GameStateSystem {

/// While a record is written. Of edits within edits only the outermost saves and tells.
class OpenEdit {
public:
    explicit OpenEdit(const IGameStateData& record);
    /// What a listener throws reaches whoever has written.
    ~OpenEdit() noexcept(false);
    OpenEdit(const OpenEdit&) = delete;

private:
    const IGameStateData& _record;
    bool _isOutermost;
    int _failuresBefore;
};

}  // namespace GameStateSystem

/// What a reader may mend or add by himself: it is saved with the next edit.
template <class T>
T& WithoutSaving(const T& record) {
    return const_cast<T&>(record);  // none is made const: they are only handed out so
}

/// Writes a record, and has it saved:
///     Edit<StatsData>()->ResetWinStreak();
/// At its end the record is saved and its listeners hear of it. After a failure neither happens,
/// but what was written until then stays. Whoever needs several statements, or a pointer into it,
/// gives it a name:
///     Edit<CurrencyData> balances;
/// Whoever may find nothing to do asks first, or it is saved for nothing. Never keep one over a
/// co_await: the records may be loaded anew meanwhile.
template <class T>
class Edit {
public:
    /// The player's own record of that kind.
    Edit() : Edit(Record<T>()) {}
    /// That one.
    explicit Edit(const T& record) : _record(WithoutSaving(record)), _open(record) {}

    T* operator->() { return &_record; }
    T& operator*() { return _record; }

private:
    T& _record;
    GameStateSystem::OpenEdit _open;
};

}  // namespace Orvane
