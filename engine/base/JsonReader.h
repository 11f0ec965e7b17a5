#pragma once

#include <boost/json/value.hpp>
#include <functional>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "engine/base/JsonParse.h"

namespace Engine {

/// What one read carries: its rules, and where it is, for messages.
class JsonReader {
public:
    /// Authored files are checked; records from elsewhere may hold more than we know.
    bool RejectsUnknownMembers = false;
    /// For forms that need to know where they stand, as references in scene files do.
    const void* Context = nullptr;

    /// Reads every T by this function instead, wherever it stands.
    template <class T>
    void Convert(std::function<void(T&, const JsonValue&)> read) {
        _converters.push_back({typeid(T), [read = std::move(read)](void* target, const JsonValue& value) {
                                   read(*static_cast<T*>(target), value);
                               }});
    }
    template <class T>
    bool TryConvert(T& target, const JsonValue& value) const {
        return !_converters.empty() && TryConvert(typeid(T), &target, value);
    }

    /// "Rider.Stats[3].Speed: expected a whole number, found a text".
    [[noreturn]] void Fail(std::string_view expected, const JsonValue& found) const;
    [[noreturn]] void Fail(std::string_view problem) const;

    /// A member or an element that is being read.
    class Step {
    public:
        Step(JsonReader& reader, std::string_view name) : _reader(reader), _above(reader._step), _name(name) {
            reader._step = this;
        }
        Step(JsonReader& reader, std::size_t index) : Step(reader, "") { _index = index; }
        Step(const Step&) = delete;
        ~Step() { _reader._step = _above; }

    private:
        friend class JsonReader;
        JsonReader& _reader;
        Step* _above;
        std::string_view _name;
        std::size_t _index = 0;
    };

private:
    bool TryConvert(std::type_index type, void* target, const JsonValue& value) const;
    std::string Place() const;

    struct Converter {
        std::type_index Type;
        std::function<void(void*, const JsonValue&)> Read;
    };
    std::vector<Converter> _converters;
    Step* _step = nullptr;
};

}  // namespace Engine
