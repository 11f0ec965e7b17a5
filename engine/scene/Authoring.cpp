/*
 * Resolves the paths of a scene file by walking down the children name by name, and logs problems
 * with the file and the holder's path in front.
 */
#include "engine/scene/Authoring.h"

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/base/Log.h"

namespace Engine {

Object& Authoring::FindObject(std::string_view path) const {
    const std::string_view whole = path;
    Object* place = &_holder;
    if (path.starts_with('/')) {
        place = &_root;
        path.remove_prefix(1);
    }
    // An empty path or "." stays at the start, so "/" alone is the root. "Panel/Title" first seeks
    // Panel, with "Title" left for the next round.
    while (!path.empty() && path != ".") {
        const std::size_t slash = path.find('/');
        const std::string_view name = path.substr(0, slash);
        path = slash == std::string_view::npos ? "" : path.substr(slash + 1);
        Object* next = nullptr;
        for (const Share<Object>& child : place->Children()) {
            if (child->Name() != name) continue;
            // The search goes on after a match, as only then a second child of the same name is
            // noticed.
            if (next)
                throw Error(fmt::format("\"{}\" is ambiguous: {} has two \"{}\"", whole,
                                        place->Path(), name));
            next = child.Get();
        }
        if (!next)
            throw Error(
                fmt::format("\"{}\" leads nowhere: {} has no \"{}\"", whole, place->Path(), name));
        place = next;
    }
    return *place;
}

void Authoring::Report(std::string_view problem) const {
    Log::Error(fmt::format("{}: {}: {}", _file, _holder.Path(), problem));
}

}  // namespace Engine
