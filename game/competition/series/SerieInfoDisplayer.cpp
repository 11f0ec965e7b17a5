/*
 * Passes one series on to the parts of its badge; trophies and colours are skipped where a badge
 * lacks them.
 */
#include "game/competition/series/SerieInfoDisplayer.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(SerieInfoDisplayer);

void SerieInfoDisplayer::Load(const SerieData& serie) {
    SerieNumberDisplayer->Load(serie.ID);
    if (SerieCupDisplayer) SerieCupDisplayer->Load(serie.ID);
    if (Gradient) Gradient->SetGradient(Engine::Gradient(serie.GradientColor));
}

}  // namespace Orvane
