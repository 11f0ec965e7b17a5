#pragma once

#include <string>
#include <string_view>

#include "engine/base/Culture.h"

namespace Engine {

// Numbers as text. Halves are rounded away from zero, so 1.25 with one decimal reads 1.3.

/// Always so many decimals, without groups.
std::string FixedText(double value, int decimals, const Culture& culture = {});

/// By pattern: "#,##0.###", "0.# km", "00", "0%". Each 0 is a digit that is always written, each #
/// one that is written when it is not an idle zero; a comma between them groups by thousands. What
/// stands before and after is written as it is; a percent sign multiplies by a hundred.
std::string NumberText(double value, std::string_view pattern, const Culture& culture = {});

/// The fewest digits that read back as the same number.
std::string ShortestText(float value, const Culture& culture = {});
std::string ShortestText(double value, const Culture& culture = {});

}  // namespace Engine
