#pragma once

#include "engine/cloud/IMadeUpWorld.h"
#include "engine/cloud/local/Database.h"

namespace Engine::Cloud {
namespace Crowd {

bool IsThere(Database& database);
/// Those who are there leave first.
void Replace(Database& database, const std::vector<CrowdPlayer>& players);
/// None for real players.
std::optional<std::string> NoteOf(Database& database, std::int64_t account);

}  // namespace Crowd
}  // namespace Engine::Cloud
