#pragma once

#include "engine/ui/InputField.h"

/// A label, whose place a field takes while the player edits its text.
namespace Orvane::EditInPlace {

void Begin(Engine::Label& label, Engine::InputField& field);
void End(Engine::Label& label, Engine::InputField& field);

}  // namespace Orvane::EditInPlace
