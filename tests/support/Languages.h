#pragma once

#include <filesystem>

#include "engine/assets/Localisation.h"

namespace Engine {

/// From here on the game's own are known.
inline void ReadLanguages() {
    Localisation::Read(std::filesystem::current_path() / "content/texts");
}

}  // namespace Engine
