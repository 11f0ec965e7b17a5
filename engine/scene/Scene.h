#pragma once

#include <string>
#include <vector>

#include "engine/scene/Object.h"

namespace Engine {

/// A set of objects that were opened together.
class Scene final : public Referable {
public:
    explicit Scene(std::string name, std::string address = "")
        : _name(std::move(name)), _address(std::move(address)) {}

    /// Unique among the open scenes.
    const std::string& Name() const { return _name; }
    /// By which it can be loaded again; none for one that was put together by code.
    const std::string& Address() const { return _address; }
    bool IsLoaded() const { return IsAlive(); }
    const std::vector<Share<Object>>& Roots() const { return _roots; }
    /// "Menu/Home", from a root on.
    Object* Find(std::string_view path) const;
    /// Puts something that belongs to no scene yet at the top of this one.
    Object& Attach(Share<Object> newcomer);

private:
    friend class Object;
    friend class Scenes;

    void Adopt(Share<Object> newcomer);

    std::string _name;
    std::string _address;
    std::vector<Share<Object>> _roots;
};

}  // namespace Engine
