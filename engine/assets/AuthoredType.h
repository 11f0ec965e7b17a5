#pragma once

#include <boost/json/fwd.hpp>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/assets/PlainValue.h"
#include "engine/base/Referable.h"
#include "engine/base/Share.h"

namespace Engine {

class Copies;
class EventBase;
class EventValue;
class JsonReader;

/// What files and tools know of a class at run time: made from the class's own description, so that
/// nobody writes a second list of the same members.
class AuthoredType {
public:
    /// A value that a file can set. `_fadeSeconds` and `FadeSeconds` are both "FadeSeconds" there.
    struct Field {
        std::string Name;
        void (*Read)(Referable& target, const boost::json::value& value, JsonReader& reader);
        std::string (*Write)(const Referable& target);
        void (*Copy)(const Referable& from, Referable& to, const Copies& copies);
        /// The field as an event whose calls a file can name; none for other fields.
        EventBase* (*AsEvent)(Referable& target);
        /// A reference that a file may leave out: its class lists the name in `Optional`.
        bool IsOptional;
    };
    /// A method that an event in a file can call.
    struct Operation {
        std::string_view Name;
        bool TakesValue;
        bool (*Accepts)(const EventValue& value);
        void (*Call)(Referable& target, const EventValue& value);
    };

    virtual ~AuthoredType() = default;

    std::string Name;       // "Orvane.Race.Tyre"
    std::string ShortName;  // "Tyre"
    const std::type_info* Info = nullptr;
    Share<Referable> (*Create)() = nullptr;
    std::vector<Field> Fields;
    std::vector<Operation> Operations;
    std::vector<PlainValue> PlainValues;

    const Field* FindField(std::string_view name) const;
    /// The one that takes this value; none when there is none. `isNameKnown` tells why.
    const Operation* FindOperation(std::string_view name, const EventValue& value,
                                   bool& isNameKnown) const;

    /// By full name, or by the short one where only one class has it.
    static const AuthoredType* Find(std::string_view name);
    /// Every class that is made by name or type is registered: anything else ends the process.
    static const AuthoredType& Of(const std::type_info& info);
    static std::vector<const AuthoredType*> All();
    static bool Register(std::unique_ptr<AuthoredType> type);
};

}  // namespace Engine
