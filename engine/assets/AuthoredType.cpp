/*
 * Keeps the descriptions of authored classes for the life of the process and finds them by name or
 * by C++ type. Registration fills one owning list and two look-up tables that point into it.
 * Within a description, fields are found by name alone, operations by name and the value at hand.
 */
#include "engine/assets/AuthoredType.h"

#include <cstdio>
#include <cstdlib>
#include <typeindex>
#include <unordered_map>

#include "engine/assets/EventValue.h"

namespace Engine {
namespace {

struct Registry {
    std::vector<std::unique_ptr<AuthoredType>> Types;
    // The keys are views of strings inside the described objects, so a name must not change once
    // registered. The objects sit behind `unique_ptr` and stay put when the list grows.
    std::unordered_map<std::string_view, const AuthoredType*> ByName;
    std::unordered_map<std::type_index, const AuthoredType*> ByInfo;
};

Registry& TheRegistry() {
    static auto& registry = *new Registry();
    return registry;
}

}  // namespace

bool AuthoredType::Register(std::unique_ptr<AuthoredType> type) {
    Registry& registry = TheRegistry();
    const AuthoredType* stored = registry.Types.emplace_back(std::move(type)).get();
    registry.ByInfo[*stored->Info] = stored;
    registry.ByName[stored->Name] = stored;
    // A short name that two classes share names neither.
    const auto [place, isNew] = registry.ByName.try_emplace(stored->ShortName, stored);
    // With two classes "A.Tyre" and "B.Tyre", "Tyre" leads to null, and a third leaves it so. The
    // comparison spares a class whose short name equals its full one.
    if (!isNew && place->second != stored) place->second = nullptr;
    return true;
}

const AuthoredType* AuthoredType::Find(std::string_view name) {
    const auto& byName = TheRegistry().ByName;
    const auto found = byName.find(name);
    return found == byName.end() ? nullptr : found->second;
}

const AuthoredType& AuthoredType::Of(const std::type_info& info) {
    const auto& byInfo = TheRegistry().ByInfo;
    const auto found = byInfo.find(info);
    if (found != byInfo.end()) return *found->second;
    std::fprintf(stderr, "%s is not registered beside its code\n", info.name());
    std::abort();
}

std::vector<const AuthoredType*> AuthoredType::All() {
    std::vector<const AuthoredType*> all;
    for (const auto& type : TheRegistry().Types)
        all.push_back(type.get());
    return all;
}

const AuthoredType::Field* AuthoredType::FindField(std::string_view name) const {
    for (const Field& field : Fields)
        if (field.Name == name) return &field;
    return nullptr;
}

// The first overload that accepts the value wins, wherever it stands; one without a value is only
// the fallback. With none returned, `isNameKnown` parts a wrong value from an unknown name.
const AuthoredType::Operation* AuthoredType::FindOperation(std::string_view name,
                                                           const EventValue& value,
                                                           bool& isNameKnown) const {
    isNameKnown = false;
    const Operation* withoutValue = nullptr;
    for (const Operation& operation : Operations) {
        if (operation.Name != name) continue;
        isNameKnown = true;
        if (operation.TakesValue && operation.Accepts(value)) return &operation;
        if (!operation.TakesValue) withoutValue = &operation;
    }
    return withoutValue;
}

}  // namespace Engine
