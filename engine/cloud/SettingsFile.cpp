/*
 * Reads and extends settings.json in two places, the content folder and the data folder. ReadInto
 * lets each file that is there fill the same object in turn, so the data folder's values come last
 * and win. OwnPassword looks at the data folder's file alone: it returns the text stored under the
 * name, or makes one, writes it into the file's text and only then hands it out.
 */
#include "engine/cloud/SettingsFile.h"

#include <algorithm>
#include <boost/json/value.hpp>

#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/Application.h"

namespace Engine {
namespace {

constexpr std::string_view FileName = "settings.json";

/// Twelve characters, one of them from beyond the keyboards of those who guess.
std::string MakePassword() {
    // A byte has 256 values, so each of the 64 letters comes from exactly four of them.
    constexpr std::string_view Letters =
        "ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz23456789-_+=!?*";
    static_assert(Letters.size() == 64);  // so that each is equally likely
    constexpr std::string_view Special[] = {"ß", "é", "ñ", "ø", "ü", "ç", "å", "ž"};
    // Twelve bytes choose the characters, the thirteenth the place of the special one: 30 % 12 = 6
    // makes it the seventh. In UTF-8 that one takes two bytes, so the text is 13 bytes long.
    const std::vector<std::byte> dice = SystemRandomBytes(13);
    const std::size_t specialPlace = std::to_integer<std::size_t>(dice[12]) % 12;
    std::string password;
    for (std::size_t i = 0; i < 12; ++i) {
        const auto roll = std::to_integer<std::size_t>(dice[i]);
        if (i == specialPlace) {
            password += Special[roll % std::size(Special)];
        } else {
            password += Letters[roll % Letters.size()];
        }
    }
    return password;
}

/// Behind the first brace, where a person's own comments stay as they are.
std::string WithMember(std::string text, std::string_view name, std::string_view value) {
    // Comments are skipped whole, since a brace in one isn't the object's. The text must already
    // have parsed as an object, so that there is a brace to find.
    std::size_t place = 0;
    while (place < text.size() && text[place] != '{') {
        const bool isLine = text.compare(place, 2, "//") == 0;
        const bool isBlock = text.compare(place, 2, "/*") == 0;
        place = isLine    ? text.find('\n', place)
                : isBlock ? text.find("*/", place + 2) + 2
                          : place + 1;
    }
    JsonWriter writer;
    writer.BeginObject();
    writer.Member(name);
    writer.Write(value);
    // Drops the brace that BeginObject wrote; the object is never ended, so there is no closing
    // one to drop.
    const std::string member = writer.Take().substr(1);
    return text.insert(place + 1, "\n" + member + ",");
}

}  // namespace

void SettingsFile::ReadInto(void* settings, const JsonType& type) {
    for (const auto& folder : {Application::Options().ContentFolder, DataFolder::Path()}) {
        const std::filesystem::path file = folder / FileName;
        if (!Files::Exists(file)) continue;
        // Inside the loop, so that a broken file doesn't keep the next one from being read.
        try {
            JsonReader reader;
            reader.Read(settings, type, ParseContent(Files::Read(file)));
        } catch (...) {
            Log::Exception(file.string());
        }
    }
}

std::string SettingsFile::OwnPassword(std::string_view name) {
    const std::filesystem::path file = DataFolder::Path() / FileName;
    std::string text = Files::Exists(file) ? Files::Read(file) : "";
    // A power cut may leave a file empty, or full of zeros.
    if (std::ranges::none_of(text, [](unsigned char sign) { return sign > ' '; })) text = "{}";
    const JsonValue settings = ParseContent(text, file.string());
    // Throws before anything is written, so that a file with other content isn't overwritten.
    if (!settings.is_object()) throw Error(file.string() + " holds no settings");
    const JsonValue* known = settings.get_object().if_contains(name);
    if (known && known->is_string()) return std::string(known->get_string());
    // It would hide a new one, and each save would make another.
    if (known) throw Error(file.string() + ": " + std::string(name) + " must be a text, in quotes");

    const std::string password = MakePassword();
    // Written before it is returned: if this throws, no caller has a password that is lost at the
    // next start.
    Files::WriteSecret(file, WithMember(text, name, password));
    return password;
}

}  // namespace Engine
