#pragma once

#include <boost/json/fwd.hpp>
#include <cstddef>
#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

/// A value that keeps the order of its members. To look inside, include "engine/base/JsonParse.h".
using JsonValue = boost::json::value;
struct JsonType;
template <class T>
const JsonType& JsonTypeOf();

/// What one read carries: its rules, and where it is, for messages.
class JsonReader {
public:
    /// Authored files are checked; records from elsewhere may hold more than we know.
    bool RejectsUnknownMembers = false;
    /// For forms that need to know where they stand, as references in scene files do.
    const void* Context = nullptr;
    /// When set, it hears of each member or element that can't be read, and the read goes on behind
    /// that one. Otherwise the first failure ends the read.
    std::function<void(const std::string& problem)> Report;
    /// When set, it hears of each key that is none of its map's, and the map is read without it.
    /// Otherwise that is a failure like any other.
    std::function<void(const std::string& problem)> ReportUnknownKey;

    /// Reads every T by this function instead, wherever it stands. The function may leave what it
    /// does not change to JsonForm<T>::Read.
    template <class T>
    void Convert(std::function<void(T&, const JsonValue&, JsonReader&)> read) {
        _converters.emplace_back(
            &JsonTypeOf<T>(),
            [read = std::move(read)](void* target, const JsonValue& value, JsonReader& reader) {
                read(*static_cast<T*>(target), value, reader);
            });
    }

    void Read(void* target, const JsonType& type, const JsonValue& value);
    void ReadMember(std::string_view name, void* target, const JsonType& type,
                    const JsonValue& value);
    void ReadElement(std::size_t index, void* target, const JsonType& type, const JsonValue& value);

    /// Fails, or reports and returns, so that the caller can go on behind the mistake.
    void Complain(std::string_view problem);
    void ComplainOfKey(std::string_view key);
    /// "Riders[3].Speed: expected a whole number, found a text".
    [[noreturn]] void Fail(std::string_view expected, const JsonValue& found) const;
    [[noreturn]] void Fail(std::string_view problem) const;

    /// A member or an element that is being read.
    class Step {
    public:
        Step(JsonReader& reader, std::string_view name) : Step(reader, name, 0) {}
        Step(JsonReader& reader, std::size_t index) : Step(reader, "", index) {}
        Step(const Step&) = delete;
        ~Step() { _reader._step = _above; }

    private:
        friend class JsonReader;
        Step(JsonReader& reader, std::string_view name, std::size_t index)
            : _reader(reader), _above(reader._step), _name(name), _index(index) {
            reader._step = this;
        }

        JsonReader& _reader;
        const Step* _above;
        std::string_view _name;
        std::size_t _index;
    };

private:
    using Converter = std::function<void(void*, const JsonValue&, JsonReader&)>;

    template <class Work>
    void Guard(const Work& work);
    std::string WithPlace(std::string_view problem) const;

    std::vector<std::pair<const JsonType*, Converter>> _converters;
    const Step* _step = nullptr;
};

}  // namespace Engine
