/*
 * Reads the language folders into a list of locales and answers text lookups from the selected
 * one. Everything lives in one state that is built on first use. Read prepares a new state and
 * puts it in place as its last step, while Select changes only the chosen place and then raises
 * the signal.
 */
#include "engine/assets/Localisation.h"

#include <fmt/format.h>

#include <algorithm>
#include <exception>
#include <unordered_set>

#include "engine/base/Characters.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"

namespace Engine {

/// Read once and kept for good, as cultures need it. The same text is kept once.
template <>
struct JsonForm<std::string_view> {
    static void Read(std::string_view& target, const JsonValue& value, JsonReader& reader) {
        static auto& kept = *new std::unordered_set<std::string>();
        std::string text;
        // The view points into the set's own string. Elements of an unordered_set keep their
        // address when it grows, so earlier views stay valid.
        ReadJson(text, value, reader);
        target = *kept.insert(std::move(text)).first;
    }
};

namespace {

struct LocalisationState {
    // Place 0 exists even before Read, which lets lookups fall back on it without a check.
    std::vector<Locale> Locales = {{.Code = "en", .Name = "English"}};
    int Selected = -1;
};

LocalisationState& Current() {
    static LocalisationState state;
    return state;
}

struct LanguageRow : Culture {
    // A row left at -1 sorts first and is dropped by Read, as no place is negative.
    int Number = -1;
    bool ReadsFromTheRight = false;
    std::string Code;  // its folder's name

    BOOST_DESCRIBE_CLASS(LanguageRow, (Culture), (Number, ReadsFromTheRight), (), ())
};

std::vector<LanguageRow> ReadLanguages(const std::filesystem::path& folder) {
    std::vector<LanguageRow> languages;
    for (const std::filesystem::path& own : Files::List(folder)) {
        const std::filesystem::path file = own / StringTable::LanguageFile;
        if (!Files::Exists(file)) continue;
        // A file that fails costs only its own language; the others are still read.
        try {
            LanguageRow language;
            JsonReader reader;
            ReadJson(language, ParseContent(Files::Read(file)), reader);
            language.Code = own.filename().string();
            languages.push_back(std::move(language));
        } catch (...) {
            Log::Error(fmt::format("{}: {}", file.string(), Describe(std::current_exception())));
        }
    }
    // Stable, so of two rows with the same number the one listed first gets the place.
    std::ranges::stable_sort(languages, {}, &LanguageRow::Number);
    return languages;
}

}  // namespace

void Localisation::Read(const std::filesystem::path& folder) {
    LocalisationState state;
    std::vector<Culture> cultures;
    std::vector<Locale> locales;
    // Numbers 0, 2, 2 show both repairs: place 1 is filled with English, the first 2 takes place
    // 2, and the second 2 is skipped because three places are already taken.
    for (const LanguageRow& language : ReadLanguages(folder)) {
        // A player who has chosen one that can't be read, or a later one, must not get another.
        while (static_cast<int>(locales.size()) < language.Number) {
            Log::Error(
                fmt::format("no language has the number {}; English stands there", locales.size()));
            locales.push_back(state.Locales[0]);
        }
        if (static_cast<int>(locales.size()) != language.Number) {
            Log::Error(fmt::format("{} has the number of another language", language.Code));
            continue;
        }
        locales.push_back({.Code = language.Code,
                           .Name = std::string(language.EnglishName),
                           .ReadsFromTheRight = language.ReadsFromTheRight});
        cultures.push_back(language);
        static auto& codes = *new std::unordered_set<std::string>();
        // "pt-BR" gives "pt". The set is never destroyed, so the characters stay where they are.
        cultures.back().Language = *codes.insert(ToLower(language.Code.substr(0, 2))).first;
    }
    // When no language could be read, the built-in English stays and the cultures are left as they
    // were.
    if (!locales.empty()) {
        state.Locales = std::move(locales);
        Culture::Learn(std::move(cultures));
    }
    const StringTable names(folder / "names");  // the same in every language
    // Place 0 comes first and is complete before the others borrow from it. Shared names go in
    // before English, so that they are not reported as missing.
    for (Locale& locale : state.Locales) {
        locale.Texts = StringTable(folder / locale.Code);
        locale.Texts.FillFrom(names);
        const std::vector<std::string> missing = locale.Texts.FillFrom(state.Locales[0].Texts);
        if (missing.empty()) continue;
        Log::Info(fmt::format("{} has no text of its own for these keys and shows English: {}",
                              locale.Name, fmt::join(missing, ", ")));
    }
    // The new state has no selection, so an earlier choice ends here and Select has to be called
    // again.
    Current() = std::move(state);
}

const std::vector<Locale>& Localisation::Locales() {
    return Current().Locales;
}

int Localisation::FindLocale(std::string_view code) {
    const std::string wanted = ToLower(code);
    // Compares the first `letters` characters without regard to case; npos compares whole codes.
    const auto place = [&](std::size_t letters) {
        const auto found = std::ranges::find(
            Locales(), wanted.substr(0, letters),
            [&](const Locale& locale) { return ToLower(locale.Code).substr(0, letters); });
        return found == Locales().end() ? -1 : static_cast<int>(found - Locales().begin());
    };
    // With only "fr" listed, "fr-CA" fails as a whole and is then found by "fr". If that fails
    // too, max turns -1 into 0.
    const int whole = place(std::string::npos);
    return whole >= 0 ? whole : std::max(0, place(2));
}

void Localisation::Select(int place) {
    if (place < 0 || place >= static_cast<int>(Locales().size())) return;
    // Stored before the signal is raised, so listeners that look up texts already get the new
    // language.
    Current().Selected = place;
    LocaleSelected().Raise(*Selected());
}

const Locale* Localisation::Selected() {
    return SelectedPlace() < 0 ? nullptr : &Locales()[SelectedPlace()];
}

bool Localisation::ReadsFromTheRight() {
    return Selected() && Selected()->ReadsFromTheRight;
}

int Localisation::SelectedPlace() {
    return Current().Selected;
}

Signal<const Locale&>& Localisation::LocaleSelected() {
    // Never destroyed: texts may outlive every other static.
    static auto& signal = *new Signal<const Locale&>();
    return signal;
}

const std::string* Localisation::Find(std::string_view table, std::string_view key) {
    if (!HasTable(table)) return nullptr;
    // Without a selection the place is -1, which max turns into the first language.
    return Locales()[std::max(0, SelectedPlace())].Texts.Find(key);
}

std::string Localisation::TextOf(std::string_view key) {
    const std::string* text = Find(MainTable, key);
    return text ? *text : std::string(key);
}

}  // namespace Engine
