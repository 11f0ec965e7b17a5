#include "game/records/competition/Participant.h"

#include <fmt/format.h>

#include "engine/base/Reflection.h"

namespace Orvane::Parties {

std::string Participant::ToString() const {
    return fmt::format(
        "[Participant Data] (Name: {0}, Trophies: {1}, TeamImageID: {2}, Country: {3})", Data->Name,
        Trophies, Data->TeamImageID, Engine::EnumName(Data->Country));
}

}  // namespace Orvane::Parties
