/*
 * Hands the ID to the text as "number"; loading again replaces the former one.
 */
#include "game/competition/series/SerieNumberDisplayer.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(SerieNumberDisplayer);

void SerieNumberDisplayer::Load(std::uint16_t serieID) {
    SerieText->AddOrUpdateVariable("number", std::to_string(serieID));
}

}  // namespace Orvane
