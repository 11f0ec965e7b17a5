/*
 * Draws names at random from one pool shared by the whole program, until ResetUsedNames fills it
 * again.
 */
#include "game/race/parties/PartyUtils.h"

#include "game/core/utils/ListExtensions.h"

namespace Orvane::Parties::PartyUtils {
namespace {

constexpr const char* Names[] = {"Alba", "Bram", "Cleo", "Dario", "Edda", "Faris",
                                 "Gwen", "Hugo", "Ines", "Jonas", "Kaja", "Levi",
                                 "Mina", "Nilo", "Oda",  "Pavel", "Runa"};

std::vector<std::string>& Available() {
    // Allocated on first use and never deleted, so the pool can still be used while other static
    // objects are being destroyed.
    static auto& names = *new std::vector<std::string>(std::begin(Names), std::end(Names));
    return names;
}

}  // namespace

void ResetUsedNames() {
    Available().assign(std::begin(Names), std::end(Names));
}

std::string GetRandomPseudo() {
    return Utils::PopRandom(Available());
}

}  // namespace Orvane::Parties::PartyUtils
