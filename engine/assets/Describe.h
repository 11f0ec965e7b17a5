/*
 * Turns the members that Boost.Describe lists for a class into tables of plain function pointers.
 * `DescribeType` walks data members and methods, and templates make a captureless lambda for each
 * use, which casts the `Referable` back to T and goes through the member pointer. Code that holds
 * the table can then read, write, copy and call without knowing the class. The casts are
 * unchecked, so a table fits only objects of its own type or of one derived from it.
 */
#pragma once

// Fills an AuthoredType from a class's own description. Included beside a class's code, not in
// headers: each use makes code for every member.

#include <algorithm>
#include <boost/describe/members.hpp>
#include <boost/mp11/algorithm.hpp>

#include "engine/assets/AuthoredType.h"
#include "engine/assets/Copies.h"
#include "engine/assets/Event.h"
#include "engine/base/Json.h"
#include "engine/base/JsonForms.h"
#include "engine/base/Reflection.h"
#include "engine/base/Task.h"

namespace Engine {

/// "_fadeSeconds" and "FadeSeconds" are "FadeSeconds" in files.
std::string AuthoredName(std::string_view member);

template <class T, class Member>
auto& MemberOf(Referable& target) {
    return static_cast<T&>(target).*Member::pointer;
}
template <class T, class Member>
const auto& MemberOf(const Referable& target) {
    return static_cast<const T&>(target).*Member::pointer;
}

// Declared for `decltype` only and never called. A pointer to an inherited member has the type of
// the base that declares it, so this finds that base and its `Optional` list.
template <class Value, class Class>
Class* HolderOf(Value Class::*);

/// `static constexpr std::string_view Optional[] = {"Icon"};` in the class that has the member.
template <class Class>
bool IsOptional(std::string_view name) {
    if constexpr (requires { Class::Optional; }) {
        // Compared with the name used in files, so the list says "Icon" for a member `_icon`.
        return std::ranges::find(Class::Optional, name) != std::end(Class::Optional);
    } else {
        return false;
    }
}

template <class T, class Member>
AuthoredType::Field DescribeField() {
    return {
        .Name = AuthoredName(Member::name),
        .Read = [](Referable& target, const JsonValue& value,
                   JsonReader& reader) { ReadJson(MemberOf<T, Member>(target), value, reader); },
        .Write = [](const Referable& target) { return ToJson(MemberOf<T, Member>(target)); },
        .Copy =
            [](const Referable& from, Referable& to, const Copies& copies) {
                MemberOf<T, Member>(to) = MemberOf<T, Member>(from);
                // After the assignment, references still point into the original tree; this moves
                // them to their copies.
                copies.Rebind(MemberOf<T, Member>(to));
            },
        .AsEvent = [](Referable& target) -> EventBase* {
            using Value = std::remove_reference_t<decltype(MemberOf<T, Member>(target))>;
            // Must be `if constexpr`: for other field types the pointer would not convert and the
            // line would not compile.
            if constexpr (std::is_base_of_v<EventBase, Value>) return &MemberOf<T, Member>(target);
            return nullptr;
        },
        .IsOptional = IsOptional<std::remove_pointer_t<decltype(HolderOf(Member::pointer))>>(
            AuthoredName(Member::name)),
    };
}

template <class T, class Member>
void DescribePlainValue(std::vector<PlainValue>& values) {
    using Value = std::remove_cvref_t<decltype(std::declval<T&>().*Member::pointer)>;
    if constexpr (IsPlainValue<Value>)
        values.push_back(PlainValue::Of<T, Member::pointer>(AuthoredName(Member::name)));
}

template <class T, class Pointer>
struct OperationTraits;
template <class T, class Class, class Result>
struct OperationTraits<T, Result (Class::*)()> {
    static constexpr bool IsOperation = true;
    static constexpr bool TakesValue = false;
    // `FindOperation` checks `TakesValue` first, so it doesn't ask this one.
    static bool Accepts(const EventValue&) { return true; }
    template <class Pointer>
    static auto Call(T& target, Pointer pointer, const EventValue&) {
        return (target.*pointer)();
    }
};
// `Call` takes the pointer's type as a template parameter, so the inherited version serves const
// methods too.
template <class T, class Class, class Result>
struct OperationTraits<T, Result (Class::*)() const> : OperationTraits<T, Result (Class::*)()> {};
template <class T, class Class, class Result, class Argument>
struct OperationTraits<T, Result (Class::*)(Argument)> {
    using Value = std::remove_cvref_t<Argument>;
    static constexpr bool IsOperation = true;
    static constexpr bool TakesValue = true;
    // The value's type is the argument's without const and reference: a method that takes `const
    // std::string&` accepts an event value holding a `std::string`.
    static bool Accepts(const EventValue& value) { return value.Is<Value>(); }
    template <class Pointer>
    static auto Call(T& target, Pointer pointer, const EventValue& value) {
        return (target.*pointer)(value.As<Value>());
    }
};
template <class T, class Pointer>
struct OperationTraits {
    // Methods that match no form above, such as those with two arguments, get no entry.
    static constexpr bool IsOperation = false;
};

// `Method::pointer` is a constexpr member, so its type is const; unless that is removed, no
// specialization matches.
template <class T, class Method>
void DescribeOperation(std::vector<AuthoredType::Operation>& operations) {
    using Traits = OperationTraits<T, std::remove_const_t<decltype(Method::pointer)>>;
    if constexpr (Traits::IsOperation) {
        operations.push_back({
            .Name = Method::name,
            .TakesValue = Traits::TakesValue,
            .Accepts = &Traits::Accepts,
            .Call =
                [](Referable& target, const EventValue& value) {
                    using Result =
                        decltype(Traits::Call(static_cast<T&>(target), Method::pointer, value));
                    // Nobody receives the result of a call from an event. One that has `Forget` is
                    // told the method's name; any other is dropped.
                    if constexpr (requires(Result result) { result.Forget(Method::name); }) {
                        Traits::Call(static_cast<T&>(target), Method::pointer, value)
                            .Forget(Method::name);
                    } else {
                        Traits::Call(static_cast<T&>(target), Method::pointer, value);
                    }
                },
        });
    }
}

template <class T>
void DescribeType(AuthoredType& type) {
    using namespace boost::describe;
    constexpr unsigned Data = mod_any_access | mod_inherited;
    constexpr unsigned Methods = mod_any_access | mod_inherited | mod_function;

    type.Name = TypeName<T>();
    type.ShortName = ShortTypeName<T>();
    // `Register` follows this pointer and keeps views of both names, so all three must be set
    // before it is called.
    type.Info = &typeid(T);
    // Abstract classes and those without a public default constructor keep a null `Create`, which
    // callers have to check, as `DataFile::Make` does.
    if constexpr (std::is_default_constructible_v<T>)
        type.Create = [] { return Share<Referable>(new T()); };
    boost::mp11::mp_for_each<describe_members<T, Data>>(
        [&](auto member) { type.Fields.push_back(DescribeField<T, decltype(member)>()); });
    // Only public members become plain values, while fields and operations include private and
    // protected ones.
    boost::mp11::mp_for_each<describe_members<T, mod_public | mod_inherited>>(
        [&](auto member) { DescribePlainValue<T, decltype(member)>(type.PlainValues); });
    boost::mp11::mp_for_each<describe_members<T, Methods>>(
        [&](auto method) { DescribeOperation<T, decltype(method)>(type.Operations); });
}

}  // namespace Engine

// Arguments beside ## are not expanded. The extra step through `ENGINE_JOIN` lets `__COUNTER__`
// become a number first; otherwise the word itself would be joined on.
#define ENGINE_JOIN_AS_IS(a, b) a##b
#define ENGINE_JOIN(a, b) ENGINE_JOIN_AS_IS(a, b)
// The counter rises with each use, so `ENGINE_UNIQUE(made)` may give `made0` and then `made1`,
// even on one line.
#define ENGINE_UNIQUE(name) ENGINE_JOIN(name, __COUNTER__)
