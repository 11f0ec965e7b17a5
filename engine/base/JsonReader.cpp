/*
 * Carries one read through nested values, choosing the function for each type and keeping track of
 * the place. ReadMember and ReadElement put a Step on a chain that lives on the call stack, then
 * read under Guard. Fail throws an Error with the place spelled out from that chain. Guard either
 * lets it through or, when Report is set, passes it on and lets the read continue with the next
 * part.
 */
#include "engine/base/JsonReader.h"

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/base/JsonParse.h"
#include "engine/base/JsonParts.h"

namespace Engine {
namespace {

std::string_view KindName(const JsonValue& value) {
    switch (value.kind()) {
        case boost::json::kind::null:
            return "null";
        case boost::json::kind::bool_:
            return "a flag";
        case boost::json::kind::int64:
        case boost::json::kind::uint64:
            return "a whole number";
        case boost::json::kind::double_:
            return "a number";
        case boost::json::kind::string:
            return "a text";
        case boost::json::kind::array:
            return "a list";
        case boost::json::kind::object:
            return "a record";
    }
    return "nothing";
}

}  // namespace

void JsonReader::Read(void* target, const JsonType& type, const JsonValue& value) {
    // Types are told apart by the address of their table, and the first converter added for a type
    // wins. A converter that calls this again for the same type would get itself.
    for (const auto& [converted, read] : _converters)
        if (converted == &type) return read(target, value, *this);
    type.Read(target, value, *this);
}

void JsonReader::ReadMember(std::string_view name, void* target, const JsonType& type,
                            const JsonValue& value) {
    // Made outside Guard, so the step is still on the chain when Fail builds its message. Its name
    // is only a view and must stay valid until the read returns.
    const Step step(*this, name);
    Guard([&] { Read(target, type, value); });
}

void JsonReader::ReadElement(std::size_t index, void* target, const JsonType& type,
                             const JsonValue& value) {
    const Step step(*this, index);
    Guard([&] { Read(target, type, value); });
}

void JsonReader::Complain(std::string_view problem) {
    Guard([&] { Fail(problem); });
}

void JsonReader::ComplainOfKey(std::string_view key) {
    const std::string problem = fmt::format("unknown key \"{}\"", key);
    // Complain adds the place by way of Fail; the direct report has to add it itself.
    ReportUnknownKey ? ReportUnknownKey(WithPlace(problem)) : Complain(problem);
}

template <class Work>
void JsonReader::Guard(const Work& work) {
    // The innermost Guard catches first, so one bad member costs that member and not the record
    // around it.
    if (!Report) return work();
    try {
        work();
    } catch (const std::exception& problem) {
        Report(problem.what());
    }
}

std::string JsonReader::WithPlace(std::string_view problem) const {
    std::string place;
    for (const Step* step = _step; step; step = step->_above) {
        const std::string own =
            step->_name.empty() ? fmt::format("[{}]", step->_index) : std::string(step->_name);
        // Goes from the innermost step outwards: "Speed", then "[3].Speed", then
        // "Riders[3].Speed". An index follows its list without a dot.
        place = place.empty() || place[0] == '[' ? own + place : own + "." + place;
    }
    return place.empty() ? std::string(problem) : fmt::format("{}: {}", place, problem);
}

void JsonReader::Fail(std::string_view expected, const JsonValue& found) const {
    const std::string_view text = found.is_string() ? std::string_view(found.get_string()) : "";
    const std::string shown = found.is_string() ? fmt::format(" \"{}\"", text.substr(0, 40)) : "";
    Fail(fmt::format("expected {}, found {}{}", expected, KindName(found), shown));
}

void JsonReader::Fail(std::string_view problem) const {
    throw Error(WithPlace(problem));
}

}  // namespace Engine
