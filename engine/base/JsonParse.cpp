/*
 * Turns JSON text into a tree of values with Boost's basic_parser. ParseJson and ParseContent both
 * end in Parse, which strips a byte order mark, sets the rules and runs the parser over the whole
 * text in one go. The parser calls Builder for the pieces it meets, and Builder pushes them onto a
 * value stack, from which the finished tree is released. A mistake becomes an Error that gives its
 * line and column.
 */
#include "engine/base/JsonParse.h"

#include <fmt/format.h>

#include <algorithm>
#include <boost/json/basic_parser_impl.hpp>
#include <boost/json/monotonic_resource.hpp>
#include <boost/json/value_stack.hpp>
#include <charconv>

#include "engine/base/Error.h"

namespace Engine {
namespace {

using boost::json::string_view;
using boost::system::error_code;

// Deeper arrays and objects are an error, which also bounds the recursion of code that walks the
// tree, such as JsonWriter::Write.
constexpr std::size_t DeepestNesting = 256;

/// Puts the values together as they come.
struct Builder {
    static constexpr std::size_t max_object_size = boost::json::object::max_size();
    static constexpr std::size_t max_array_size = boost::json::array::max_size();
    static constexpr std::size_t max_key_size = boost::json::string::max_size();
    static constexpr std::size_t max_string_size = boost::json::string::max_size();

    explicit Builder(boost::json::storage_ptr memory) { Stack.reset(std::move(memory)); }

    bool on_document_begin(error_code&) { return true; }
    bool on_document_end(error_code&) { return true; }
    bool on_object_begin(error_code&) { return true; }
    // The members already lie on the stack as keys and values; this folds the last count pairs
    // into one object. For {"a":1,"b":2} count is 2.
    bool on_object_end(std::size_t count, error_code&) { return Stack.push_object(count), true; }
    bool on_array_begin(error_code&) { return true; }
    bool on_array_end(std::size_t count, error_code&) { return Stack.push_array(count), true; }
    bool on_key_part(string_view text, std::size_t, error_code&) {
        return Stack.push_chars(text), true;
    }
    bool on_key(string_view text, std::size_t, error_code&) { return Stack.push_key(text), true; }
    bool on_string_part(string_view text, std::size_t, error_code&) {
        return Stack.push_chars(text), true;
    }
    bool on_string(string_view text, std::size_t, error_code&) {
        return Stack.push_string(text), true;
    }
    bool on_number_part(string_view, error_code&) { return true; }
    bool on_int64(std::int64_t number, string_view, error_code&) {
        return Stack.push_int64(number), true;
    }
    bool on_uint64(std::uint64_t number, string_view, error_code&) {
        return Stack.push_uint64(number), true;
    }
    // For a number out of range from_chars leaves number alone, so the parser's own result stands.
    bool on_double(double number, string_view text, error_code&) {
        // The parser's own conversion can miss the nearest number by one step.
        std::from_chars(text.data(), text.data() + text.size(), number);
        return Stack.push_double(number), true;
    }
    bool on_bool(bool flag, error_code&) { return Stack.push_bool(flag), true; }
    bool on_null(error_code&) { return Stack.push_null(), true; }
    bool on_comment_part(string_view, error_code&) { return true; }
    bool on_comment(string_view, error_code&) { return true; }

    boost::json::value_stack Stack;
};

JsonValue Parse(std::string_view text, std::string_view source, bool isWrittenByPeople) {
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
    if (text.find_first_not_of(" \t\r\n") == std::string_view::npos) return nullptr;

    boost::json::parse_options options;
    options.max_depth = DeepestNesting;
    options.allow_comments = options.allow_trailing_commas = isWrittenByPeople;
    boost::json::basic_parser<Builder> parser(
        options, boost::json::make_shared_resource<boost::json::monotonic_resource>(
                     std::max<std::size_t>(text.size() * 4, 256)));
    error_code error;
    // False says that no more text follows, so a text that breaks off is an error here.
    const std::size_t end = parser.write_some(false, text.data(), text.size(), error);
    // The parser stops behind the first complete value: of "1 2" it leaves the 2, which would
    // otherwise be dropped silently.
    if (!error && end < text.size()) error = boost::json::error::extra_data;
    if (!error) return parser.handler().Stack.release();

    const std::string_view before = text.substr(0, end);
    const auto line = 1 + std::ranges::count(before, '\n');
    const std::size_t lineStart = before.rfind('\n') + 1;  // 0 when there is none
    throw Error(fmt::format("{}{}line {}, column {}: {}", source, source.empty() ? "" : ": ", line,
                            end - lineStart + 1, error.message()));
}

}  // namespace

JsonValue ParseJson(std::string_view text, std::string_view source) {
    return Parse(text, source, false);
}
JsonValue ParseContent(std::string_view text, std::string_view source) {
    return Parse(text, source, true);
}

}  // namespace Engine
