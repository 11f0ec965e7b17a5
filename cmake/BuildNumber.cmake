# Writes the source that tells which build this is: how many changes led to it. Where nobody knows, it is empty.
execute_process(COMMAND git -C ${SOURCE} rev-list --count HEAD
    OUTPUT_VARIABLE number OUTPUT_STRIP_TRAILING_WHITESPACE ERROR_QUIET)
file(CONFIGURE OUTPUT ${OUTPUT} CONTENT [[
#include "game/core/debugger/BuildNumber.h"

namespace Orvane::Debugger {

const std::string_view BUILD_NUMBER = "@number@";

}  // namespace Orvane::Debugger
]] @ONLY)
