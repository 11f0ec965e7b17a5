#pragma once

#include "engine/assets/LocalisedString.h"
#include "engine/scene/Component.h"

namespace Engine {

class Label;

/// Shows a text of the string tables in the label of its object, in the player's language.
class LocalizedText : public Component {
public:
    const std::string& Key() const { return _key; }
    void SetKey(std::string key);
    /// A value with a dot may be a key itself: its text then stands for it.
    void AddOrUpdateVariable(const std::string& name, std::string value);
    /// Resolves the text again and lays the label out.
    void Refresh();

    /// With the final text, each time that the label is set.
    Signal<const std::string&> OnTextResolved;

    void OnCreated() override;
    void OnEnabled() override;

private:
    void Rebuild();
    void Show(std::string text);

    std::string _key;
    OrderedMap<std::string, std::string> _variables;
    std::string _ownLocale;  // the code of a language that this text always has

    LocalisedString _text;
    OrderedMap<std::string, std::string> _rawVariables;
    Ref<Label> _label;
    bool _isRebuilding = false;

    BOOST_DESCRIBE_CLASS(LocalizedText, (Component), (SetKey, Refresh), (),
                         (_key, _variables, _ownLocale))
};

}  // namespace Engine
