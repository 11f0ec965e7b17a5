#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <string_view>

#include "engine/assets/Localisation.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Owner.h"
#include "engine/base/Signal.h"

namespace Engine {

/// A text in the player's language with its variables filled in: "{count} of {total}". It follows
/// every selection of a language.
class LocalisedString : public Owner {
public:
    LocalisedString() { Localisation::LocaleSelected().Add(*this, &LocalisedString::Follow); }
    LocalisedString(const LocalisedString& other) : LocalisedString() { *this = other; }
    LocalisedString& operator=(const LocalisedString& other) = default;

    bool IsEmpty() const { return Table.empty() || Key.empty(); }
    /// The key itself when there is no text for it.
    std::string Text() const;
    /// Raises Resolved with the text, changed or not.
    void Refresh() const { Resolved.Raise(Text()); }

    std::string Table{Localisation::MainTable};
    std::string Key;
    /// By name. One without a value leaves an empty place; a name that is not here stays as
    /// written.
    OrderedMap<std::string, std::string> Variables;
    /// The code of a language that this text always has; empty to follow the player's.
    std::string OwnLocale;

    Signal<const std::string&> Resolved;

private:
    const std::string* Find() const;
    void Follow(const Locale&) {
        if (Resolved.HasHandlers()) Refresh();
    }

    BOOST_DESCRIBE_CLASS(LocalisedString, (), (Table, Key, Variables, OwnLocale), (), ())
};

}  // namespace Engine
