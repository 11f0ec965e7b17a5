#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Object.h"

namespace Engine {

/// Where an entry of a scene file stands: what paths in it start from.
class Authoring {
public:
    Authoring(std::string file, Object& root, Object& holder)
        : _file(std::move(file)), _root(root), _holder(holder) {}

    Object& Root() const { return _root; }
    Object& Holder() const { return _holder; }

    /// From the object that holds the entry or, with a leading "/", from the file's root. Throws
    /// when the path leads nowhere or to more than one object.
    Object& FindObject(std::string_view path) const;

    /// What the player sees in the log, and what the test of all content fails on.
    void Report(std::string_view problem) const;

private:
    std::string _file;
    Object& _root;
    Object& _holder;
};

}  // namespace Engine
