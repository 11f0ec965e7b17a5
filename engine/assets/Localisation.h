#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Locale.h"
#include "engine/base/Signal.h"

namespace Engine {

/// The languages of the game, and which of them is selected.
class Localisation {
public:
    /// The one string table; the texts of all rooms go into it.
    static constexpr std::string_view MainTable = "MainTable";

    /// Each language is a folder, named by its code. Language.json tells how it is listed and what
    /// it writes otherwise than English; beside it lies a file of texts a room. The folder "names"
    /// has what is the same in all of them. What a language lacks it takes from the first one,
    /// which is English. Nothing is selected then.
    static void Read(const std::filesystem::path& folder);

    /// Never empty. The place of a language is its number, by which settings store it.
    static const std::vector<Locale>& Locales();
    /// The place of a language by its whole code, else by its first two letters, else 0.
    static int FindLocale(std::string_view code);

    /// A place that does not exist changes nothing.
    static void Select(int place);
    /// None before the first selection; texts are English then.
    static const Locale* Selected();
    /// -1 before the first selection.
    static int SelectedPlace();
    /// Whether the selected language is read from the right.
    static bool ReadsFromTheRight();
    /// Tells every selection, also of the same language again.
    static Signal<const Locale&>& LocaleSelected();

    static bool HasTable(std::string_view table) { return table == MainTable; }
    /// In the selected language. None when there is no such table or key.
    static const std::string* Find(std::string_view table, std::string_view key);
    /// Of the main table; the key itself when there is no text for it.
    static std::string TextOf(std::string_view key);
};

}  // namespace Engine
