#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/Object.h"

namespace Engine {

/// An authored object with all below it, drawn once and copied a hundred times. In files it is
/// named by its address: `Share<Template> _card;` reads "cards/Bike".
class Template final : public Asset {
public:
    static constexpr std::string_view Kind = "Template";

    explicit Template(Share<Object> original) : _original(std::move(original)) {}
    ~Template() override;

    /// Belongs to no scene, so none of its hooks ever runs.
    const Object& Original() const { return *_original; }
    Object& Copy(Object& parent) const { return _original->Copy(parent); }
    /// The copy's component of this type, for the usual `Card& card = _card->Copy<Card>(list);`
    template <class T>
    T& Copy(Object& parent) const {
        return *Copy(parent).template Get<T>();
    }

private:
    Share<Object> _original;
};

}  // namespace Engine
