/*
 * Fills the label of its object with the text for a key and its variables, and does so again when
 * another language is selected. SetKey, AddOrUpdateVariable, enabling and a language change lead
 * to Rebuild, which refills the variables of _text and, while the component works, hands the
 * resolved text to Show. Show writes the label, marks it for layout and tells the listeners.
 */
#include "engine/ui/LocalizedText.h"

#include <fmt/format.h>

#include "engine/base/Characters.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "engine/ui/Label.h"

namespace Engine {
namespace {

// Two or more blanks in a row, as an empty variable leaves them, become one space. A single tab
// stays, and so do line breaks inside the text.
std::string Tidied(std::string_view text) {
    const auto isBlank = [](char c) { return c == ' ' || c == '\t'; };
    std::string tidied;
    for (std::size_t i = 0; i < text.size();) {
        std::size_t end = i;
        while (end < text.size() && isBlank(text[end]))
            ++end;
        if (end - i > 1) {
            tidied += ' ';
            i = end;
        } else {
            tidied += text[i++];
        }
    }
    return std::string(Trim(tidied));
}

// A number such as "1.2M" holds a dot too; it stays as it is.
std::string ValueOf(const std::string& raw) {
    if (raw.find('.') == std::string::npos) return raw;
    const std::string* text = Localisation::Find(Localisation::MainTable, raw);
    return text ? *text : raw;
}

}  // namespace

void LocalizedText::OnCreated() {
    _text.Key = _key;
    _text.OwnLocale = _ownLocale;
    // A variable that was set by code before creation wins over the stored one of the same name.
    for (const auto& [name, value] : _variables)
        if (!_rawVariables.Contains(name)) _rawVariables.Set(name, value);
    _label = GetObject().Get<Label>();
    Localisation::LocaleSelected().Add(*this, [this](const Locale&) {
        if (IsWorking()) Rebuild();
    });
}

void LocalizedText::OnEnabled() {
    if (!_label)
        return Log::Error(fmt::format("LocalizedText: {} has no text label", GetObject().Path()));
    if (_text.IsEmpty()) {
        _label->Text = "<color=red>MISSING LOCALIZATION KEY</color>";
        return;
    }
    Refresh();
}

void LocalizedText::SetKey(std::string key) {
    _key = std::move(key);
    _text.Table = Localisation::MainTable;
    _text.Key = _key;
    Refresh();
}

void LocalizedText::AddOrUpdateVariable(const std::string& name, std::string value) {
    _rawVariables.Set(name, std::move(value));
    Rebuild();
}

void LocalizedText::Refresh() {
    Rebuild();
    if (_label) Layout::Rebuild(_label->Rect());
}

void LocalizedText::Rebuild() {
    // A listener of OnTextResolved may set a variable, which leads back here. Its value is kept,
    // but shows only with the next rebuild.
    if (_isRebuilding) return;
    _isRebuilding = true;
    _text.Variables.Clear();
    for (const auto& [name, raw] : _rawVariables) {
        const std::string value = ValueOf(raw);
        _text.Variables.Set(name, Trim(value).empty() ? "" : value);
    }
    // Disabled, it hears of no new text; the next time it is enabled, it asks for one.
    const bool isShown = IsWorking() && !_text.IsEmpty();
    try {
        if (isShown) Show(_text.Text());
    } catch (...) {
        // Left set, the flag would make each later rebuild return at once.
        _isRebuilding = false;
        throw;
    }
    _isRebuilding = false;
}

void LocalizedText::Show(std::string text) {
    if (!_label) return;
    _label->Text = Tidied(text);
    Layout::Mark(_label->Rect());
    OnTextResolved.Raise(_label->Text);
}

namespace {

REGISTER_COMPONENT(LocalizedText);

}  // namespace

}  // namespace Engine
