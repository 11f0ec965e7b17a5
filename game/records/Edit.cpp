/*
 * Keeps a stack of the records being written, so that nested edits of one record end in a single
 * SetDirty, called by the outermost unless its scope is left by an exception.
 */
#include "game/records/Edit.h"

#include <algorithm>
#include <cassert>
#include <exception>

namespace Orvane::GameStateSystem {

namespace {

std::vector<const IGameStateData*>& Open() {
    static auto& open = *new std::vector<const IGameStateData*>();
    return open;
}

}  // namespace

OpenEdit::OpenEdit(const IGameStateData& record)
    : _record(record),
      _isOutermost(std::ranges::find(Open(), &record) == Open().end()),
      _failuresBefore(std::uncaught_exceptions()) {
    Open().push_back(&record);
}

OpenEdit::~OpenEdit() noexcept(false) {
    assert(Open().back() == &_record && "an edit was kept over a co_await");
    // Popped before SetDirty, so that a listener who edits this record again counts as outermost
    // and gets his own change saved.
    Open().pop_back();
    if (_isOutermost && std::uncaught_exceptions() == _failuresBefore) _record.SetDirty();
}

}  // namespace Orvane::GameStateSystem
