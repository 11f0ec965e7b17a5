#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Template.h"
#include "game/tables/competition/SerieData.h"

namespace Orvane::SerieAdditions {

/// What is new in a series, of which at most two things are shown: its feature and its first new
/// circuit, or its first two circuits. What has no picture or panel is left out.
struct Choice {
    bool HasFeature = false;
    std::vector<std::uint16_t> TrackIDs;
};
Choice ToShow(const SerieData& serie);

/// Puts them below `parent`, in place of what is there. Rows are made from `trackRow`, which has a
/// SerieTrackAdditionDisplayer.
Engine::Task<> Show(std::shared_ptr<SerieData> serie, Engine::Ref<Engine::Object> parent,
                    Engine::Share<Engine::Template> trackRow);

}  // namespace Orvane::SerieAdditions
