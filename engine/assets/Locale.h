#pragma once

#include <string>

#include "engine/assets/StringTable.h"
#include "engine/base/Culture.h"

namespace Engine {

/// A language that the game can be played in.
struct Locale {
    std::string Code;  // "fr" or "pt-BR"
    std::string Name;  // in English
    bool ReadsFromTheRight = false;
    StringTable Texts;

    Engine::Culture Culture() const { return Engine::Culture::Of(Code); }
};

}  // namespace Engine
