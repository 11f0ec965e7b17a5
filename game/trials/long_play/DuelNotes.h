#pragma once

#include "engine/base/Signal.h"

namespace Orvane {

/// Writes a line to the log about each duel: how strong both teams were, where their riders stood
/// on the grid, and how they came home. While it lives.
class DuelNotes : public Engine::Owner {
public:
    DuelNotes();

private:
    void Note();
};

}  // namespace Orvane
