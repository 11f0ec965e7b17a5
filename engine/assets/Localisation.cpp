#include "engine/assets/Localisation.h"

#include <fmt/format.h>

#include <algorithm>
#include <exception>

#include "engine/base/Characters.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

struct State {
    std::vector<Locale> Locales = {{.Code = "en", .Name = "English"}};
    int Selected = -1;
};

State& Current() {
    static State state;
    return state;
}

void ReadLocales(std::vector<Locale>& locales, const std::filesystem::path& file) {
    if (!Files::Exists(file)) return;
    try {
        std::vector<Locale> read;
        JsonReader reader;
        ReadJson(read, ParseContent(Files::Read(file)), reader);
        if (read.empty()) throw Error("no language is listed");
        locales = std::move(read);
    } catch (...) {
        Log::Error(fmt::format("{}: {}; the game is in English", file.string(),
                               Describe(std::current_exception())));
    }
}

}  // namespace

void Localisation::Read(const std::filesystem::path& folder) {
    State state;
    ReadLocales(state.Locales, folder / "Locales.json");
    const StringTable names(folder / "names");  // the same in every language
    for (Locale& locale : state.Locales) {
        locale.Texts = StringTable(folder / locale.Code);
        locale.Texts.FillFrom(names);
        const std::vector<std::string> missing = locale.Texts.FillFrom(state.Locales[0].Texts);
        if (missing.empty()) continue;
        Log::Warning(fmt::format("{} has no text of its own for these keys and shows English: {}",
                                 locale.Name, fmt::join(missing, ", ")));
    }
    Current() = std::move(state);
}

const std::vector<Locale>& Localisation::Locales() {
    return Current().Locales;
}

int Localisation::FindLocale(std::string_view code) {
    const std::string wanted = ToLower(code);
    const auto place = [&](std::size_t letters) {
        const auto found = std::ranges::find(
            Locales(), wanted.substr(0, letters),
            [&](const Locale& locale) { return ToLower(locale.Code).substr(0, letters); });
        return found == Locales().end() ? -1 : static_cast<int>(found - Locales().begin());
    };
    const int whole = place(std::string::npos);
    return whole >= 0 ? whole : std::max(0, place(2));
}

void Localisation::Select(int place) {
    if (place < 0 || place >= static_cast<int>(Locales().size())) return;
    Current().Selected = place;
    LocaleSelected().Raise(*Selected());
}

const Locale* Localisation::Selected() {
    return SelectedPlace() < 0 ? nullptr : &Locales()[SelectedPlace()];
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
    return Locales()[std::max(0, SelectedPlace())].Texts.Find(key);
}

std::string Localisation::TextOf(std::string_view key) {
    const std::string* text = Find(MainTable, key);
    return text ? *text : std::string(key);
}

}  // namespace Engine
