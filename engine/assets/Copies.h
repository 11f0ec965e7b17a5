#pragma once

#include <boost/describe/members.hpp>
#include <boost/mp11/algorithm.hpp>
#include <optional>
#include <unordered_map>
#include <vector>

#include "engine/base/Ref.h"

namespace Engine {

/// Which copy stands for which original, while a tree of objects is copied.
class Copies {
public:
    void Add(const Referable& original, Referable& copy) { _copies[&original] = &copy; }

    /// The copy of something in the original tree; anything else stands for itself.
    template <class T>
    Ref<T> Of(const Ref<T>& original) const {
        if (!original) {
            ++_emptyReferences;
            return original;
        }
        const Referable* key;
        if constexpr (std::is_base_of_v<Referable, T>) {
            key = original.Get();
        } else {
            key = dynamic_cast<const Referable*>(original.Get());
        }
        const auto copy = _copies.find(key);
        if (copy == _copies.end()) return original;
        return Ref<T>(dynamic_cast<T*>(copy->second));
    }

    /// Those met so far: a check of all content finds by them what a file has forgotten.
    int EmptyReferences() const { return _emptyReferences; }

    /// Makes the references in a copied value point into the copy, however deep they lie in it.
    template <class T>
    void Rebind(Ref<T>& value) const {
        value = Of(value);
    }
    template <class T>
    void Rebind(std::vector<T>& values) const {
        for (auto&& value : values)
            Rebind(value);
    }
    template <class T>
    void Rebind(std::optional<T>& value) const {
        if (value) Rebind(*value);
    }
    template <class T>
    void Rebind(T& value) const {
        if constexpr (requires { value.Rebind(*this); }) {
            value.Rebind(*this);
        } else if constexpr (boost::describe::has_describe_members<T>::value &&
                             !std::is_union_v<T>) {
            using Members =
                boost::describe::describe_members<T, boost::describe::mod_any_access |
                                                         boost::describe::mod_inherited>;
            boost::mp11::mp_for_each<Members>([&](auto member) { Rebind(value.*member.pointer); });
        }
    }

private:
    std::unordered_map<const Referable*, Referable*> _copies;
    mutable int _emptyReferences = 0;
};

}  // namespace Engine
