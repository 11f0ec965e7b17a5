#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Object.h"
#include "game/tables/competition/CodexDatabase.h"

/// Where the pages of the codex come from.
namespace Orvane::CodexPages {

/// Makes the page below its parent, which it fills. Empty when the page can't be had, or the parent
/// has gone meanwhile.
Engine::Task<Engine::Ref<Engine::Object>> Add(std::shared_ptr<CodexData> page,
                                              Engine::Ref<Engine::Object> parent);

/// The first page that comes with a series, or none.
std::shared_ptr<CodexData> OfSerie(std::uint32_t serie);

}  // namespace Orvane::CodexPages
