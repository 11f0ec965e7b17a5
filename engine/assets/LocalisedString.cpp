/*
 * Looks up the text for a key, in the text's own language or the selected one, and fills in its
 * variables in one pass from left to right.
 */
#include "engine/assets/LocalisedString.h"

namespace Engine {

std::string LocalisedString::Text() const {
    const std::string* found = Find();
    if (!found) return Key;

    std::string text;
    std::string_view rest = *found;
    while (true) {
        const std::size_t open = rest.find('{');
        text += rest.substr(0, open);
        if (open == std::string_view::npos) return text;
        rest.remove_prefix(open);
        const std::size_t close = rest.find('}');
        const std::string* variable = nullptr;
        if (close != std::string_view::npos) variable = Variables.Find(rest.substr(1, close - 1));
        text += variable ? *variable : "{";
        // An unknown name gives up only its brace, and the search goes on behind it: with n = 5,
        // "{a {n}" becomes "{a 5".
        rest.remove_prefix(variable ? close + 1 : 1);
    }
}

const std::string* LocalisedString::Find() const {
    if (OwnLocale.empty()) return Localisation::Find(Table, Key);
    if (!Localisation::HasTable(Table)) return nullptr;
    return Localisation::Locales()[Localisation::FindLocale(OwnLocale)].Texts.Find(Key);
}

}  // namespace Engine
