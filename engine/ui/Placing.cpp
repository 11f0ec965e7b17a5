/*
 * Reads places and margins from the short forms that files use, and writes them back as plain
 * numbers. A place may be words or a pair of shares, a margin one number or a list.
 */
#include "engine/ui/Placing.h"

#include "engine/base/JsonForms.h"
#include "engine/base/JsonParse.h"

namespace Engine {

void JsonForm<Placing>::Read(Placing& target, const JsonValue& value, JsonReader& reader) {
    if (!value.is_string()) return ReadJson(target.Share, value, reader);
    // An axis that no word names stays centred: "top" gives (0.5, 1).
    target.Share = {0.5f, 0.5f};
    std::string_view words = value.get_string();
    while (!words.empty()) {
        const std::size_t blank = words.find(' ');
        const std::string_view word = words.substr(0, blank);
        // After the last word the rest is empty, which ends the loop. Two blanks in a row give an
        // empty word, which is reported as a failure.
        words = blank == std::string_view::npos ? "" : words.substr(blank + 1);
        if (word == "left")
            target.Share.X = 0;
        else if (word == "right")
            target.Share.X = 1;
        else if (word == "bottom")
            target.Share.Y = 0;
        else if (word == "top")
            target.Share.Y = 1;
        else if (word != "center")
            reader.Fail("a place such as \"top left\"", value);
    }
}
void JsonForm<Placing>::Write(const Placing& value, JsonWriter& writer) {
    JsonForm<Vector2>::Write(value.Share, writer);
}

void JsonForm<Insets>::Read(Insets& target, const JsonValue& value, JsonReader& reader) {
    if (value.is_number()) {
        const float all = value.to_number<float>();
        target = {all, all, all, all};
        return;
    }
    std::vector<float> parts;
    ReadJson(parts, value, reader);
    // [10, 5] gives 10 at the left and right, 5 at the top and bottom.
    if (parts.size() == 2)
        target = {parts[0], parts[1], parts[0], parts[1]};
    else if (parts.size() == 4)
        target = {parts[0], parts[1], parts[2], parts[3]};
    else
        reader.Fail("one, two or four numbers", value);
}
void JsonForm<Insets>::Write(const Insets& value, JsonWriter& writer) {
    // The same order as the form with four numbers, so Read takes it back unchanged.
    WriteJson(std::vector<float>{value.Left, value.Top, value.Right, value.Bottom}, writer);
}

}  // namespace Engine
