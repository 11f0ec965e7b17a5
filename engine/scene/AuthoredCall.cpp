/*
 * Turns the text of a call in a scene file into an EventCall. ReadCall cuts the text at the first
 * parenthesis, takes the path in front of it apart, finds the object from the given place and then
 * the component on it. What stands in parentheses becomes a value by its spelling, and name and
 * value together pick the operation. Text that doesn't fit ends in a thrown Error, so no half-read
 * call is returned.
 */
#include "engine/scene/AuthoredCall.h"

#include <fmt/format.h>

#include <charconv>

#include "engine/base/Error.h"
#include "engine/scene/ComponentType.h"

namespace Engine {
namespace {

std::optional<double> ReadNumber(std::string_view text) {
    double number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The number must fill the whole text: "2px" stops at the p and gives none.
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return number;
}

// The forms are tried in turn and the first that fits wins, so '12' in quotes stays a text while a
// bare 12 goes on to the numbers. Nothing between the parentheses gives an empty value.
EventValue ReadValue(std::string_view text, const Authoring& place) {
    if (text.empty()) return {};
    if (text == "true" || text == "false") return EventValue(text == "true");
    if (text.size() >= 2 && text.front() == '\'' && text.back() == '\'')
        return EventValue(std::string(text.substr(1, text.size() - 2)));
    if (text.front() == '@') return EventValue(Ref<Referable>(&place.FindObject(text.substr(1))));
    if (const auto color = Color::FromHex(text)) return EventValue(*color);
    if (const auto number = ReadNumber(text)) {
        // The spelling decides, not the amount: 2 becomes an integer, while 2.0 and 1e3 stay
        // floating.
        const bool isWhole = text.find_first_of(".e") == std::string_view::npos;
        return isWhole ? EventValue(static_cast<std::int64_t>(*number)) : EventValue(*number);
    }
    throw Error(fmt::format(
        "\"{}\" is no value: a text stands in single quotes, an object behind @", text));
}

// A component also answers to the name of a class it derives from; if several fit, the first on
// the object is taken.
Referable& FindTarget(Object& object, std::string_view component) {
    if (component == "Object") return object;
    const ComponentType* type = ComponentType::Find(component);
    for (const Share<Component>& candidate : object.Components())
        if (type && type->Includes(*candidate)) return *candidate;
    throw Error(fmt::format("{} has no {}", object.Path(), component));
}

}  // namespace

AuthoredPath::AuthoredPath(std::string_view text) {
    const std::size_t slash = text.rfind('/');
    const std::string_view last = slash == std::string_view::npos ? text : text.substr(slash + 1);
    // A slash at the very front is kept as the object "/". Cut off like the others, it would leave
    // an empty path, which means the holder and not the root.
    if (slash != std::string_view::npos)
        Object = slash == 0 ? text.substr(0, 1) : text.substr(0, slash);
    // Looked for behind the last slash only, so a dot in an object's name doesn't split it. The
    // parts are views into the text, which must outlive them.
    const std::size_t dot = last.rfind('.');
    Component = dot == std::string_view::npos ? "" : last.substr(0, dot);
    Member = dot == std::string_view::npos ? last : last.substr(dot + 1);
}

EventCall ReadCall(std::string_view text, const Authoring& place) {
    const std::size_t open = text.find('(');
    const bool hasValue = open != std::string_view::npos;
    if (hasValue && !text.ends_with(')'))
        throw Error(fmt::format("\"{}\" lacks its closing parenthesis", text));
    // Cutting at the parenthesis first keeps slashes and dots of the value out of the path, as in
    // Play('a/b.c').
    const AuthoredPath path(text.substr(0, open));
    Referable& target = FindTarget(place.FindObject(path.Object), path.Component);
    // Gives the type of the actual component or object, not of Referable, so its own operations
    // are found.
    const AuthoredType& type = AuthoredType::Of(typeid(target));

    EventCall call{.Target = &target};
    // In "/Tabs.Show(2)" the parenthesis is at 10 of 13 characters: one character from 11 on, the
    // "2".
    if (hasValue) call.Value = ReadValue(text.substr(open + 1, text.size() - open - 2), place);
    bool isNameKnown = false;
    call.Operation = type.FindOperation(path.Member, call.Value, isNameKnown);
    // Only a call without any parentheses gets this second chance; empty ones state that there is
    // no value.
    if (!call.Operation && isNameKnown && !hasValue) {
        // What the event carries decides when it comes; the operation checks it then.
        for (const AuthoredType::Operation& operation : type.Operations)
            if (operation.Name == path.Member) call.Operation = &operation;
        call.TakesCarried = true;
    }
    // Asked before the operation itself, so that a misspelled name isn't reported as a wrong
    // value.
    if (!isNameKnown)
        throw Error(fmt::format("{} has no operation \"{}\"", type.ShortName, path.Member));
    if (!call.Operation)
        throw Error(fmt::format("{}.{} doesn't take this value", type.ShortName, path.Member));
    return call;
}

}  // namespace Engine
