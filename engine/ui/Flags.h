#pragma once

#include <string_view>

#include "engine/assets/Picture.h"

namespace Engine {

/// The flags of countries, by their two-letter codes in either case.
class Flags {
public:
    /// A placeholder for a country that has none here.
    static Share<Picture> Of(std::string_view country);
};

}  // namespace Engine
