#pragma once

#include <string>

/// Names for opponents that the game makes up.
namespace Orvane::Parties::PartyUtils {

/// From here on every name can be drawn again.
void ResetUsedNames();
/// One that nobody has yet; empty once all are gone.
std::string GetRandomPseudo();

}  // namespace Orvane::Parties::PartyUtils
