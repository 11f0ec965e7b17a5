/*
 * Turns member names into names for files: "_speed" becomes "Speed", "speed" stays, and "_"
 * becomes empty.
 */
#include "engine/assets/Describe.h"

#include <cctype>

namespace Engine {

std::string AuthoredName(std::string_view member) {
    if (!member.starts_with('_')) return std::string(member);
    std::string name(member.substr(1));
    if (!name.empty())
        name[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(name[0])));
    return name;
}

}  // namespace Engine
