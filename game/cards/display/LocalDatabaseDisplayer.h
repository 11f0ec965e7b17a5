/*
 * Lists the rows of an authored catalogue as copies of a template and lets only owned rows be
 * tapped. Display empties the parent, copies the template per row, hands the row to its
 * IDataDisplayer and remembers the button in _entries. UpdateOwned then sets those buttons through
 * IsOwned, and a derived class can call it again later without rebuilding the list.
 */
#pragma once

#include <functional>

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/RectTransform.h"
#include "game/core/data/LocalDatabase.h"

namespace Orvane {

/// Shows one row of an authored catalogue.
template <class T>
class IDataDisplayer {
public:
    virtual ~IDataDisplayer() = default;
    virtual Engine::Task<> Display(T item) = 0;
};

/// All rows of an authored catalogue. Only those that the player has can be tapped.
template <class T, class U>
class LocalDatabaseDisplayer : public Engine::Component {
public:
    using SelectRow = std::function<void(const T& row)>;

    /// Builds the list anew; done when all its entries show.
    Engine::Task<> Display(SelectRow onItemSelected);

protected:
    virtual bool IsOwned(const T& row) const = 0;
    /// What the player has may have changed.
    void UpdateOwned();

private:
    // Pairs a copy of the row with its button, so UpdateOwned can ask IsOwned without reading the
    // catalogue again.
    struct Entry {
        T Row;
        Engine::Ref<Engine::Button> Button;
    };

    Engine::Ref<U> _database;
    Engine::Share<Engine::Template> _itemTemplate;
    Engine::Ref<Engine::RectTransform> _contentParent;
    std::vector<Entry> _entries;

    BOOST_DESCRIBE_CLASS(LocalDatabaseDisplayer, (Component), (), (),
                         (_database, _itemTemplate, _contentParent))
};

template <class T, class U>
Engine::Task<> LocalDatabaseDisplayer<T, U>::Display(SelectRow onItemSelected) {
    // Leaves before anything is destroyed, so a list already shown stays.
    if (!_database || !_itemTemplate) {
        Engine::Log::Error("LocalDatabaseDisplayer of " + Engine::ShortTypeName<U>() +
                           ": the catalogue or the item template is not set.");
        co_return;
    }
    Engine::Object& parent = _contentParent->GetObject();
    parent.DestroyChildren();
    _entries.clear();
    std::vector<Engine::Task<>> displays;
    for (const T& row : _database->Items) {
        Engine::Object& item = _itemTemplate->Copy(parent);
        item.SetName(std::to_string(row.ID));
        auto* const displayer = item.Get<IDataDisplayer<T>>();
        if (!displayer) {
            Engine::Log::Warning("LocalDatabaseDisplayer of " + Engine::ShortTypeName<U>() +
                                 ": the item template has no displayer of " +
                                 Engine::ShortTypeName<T>() + ".");
            // The copy stays in the list, but with no display, tap handler or entry.
            continue;
        }
        displays.push_back(displayer->Display(row));
        auto* const button = item.Get<Engine::Button>();
        if (!button) continue;
        // Capturing by value copies the row itself, though it is a reference here, so the handler
        // doesn't depend on the loop or the catalogue.
        if (onItemSelected) button->Clicked.Add(*this, [=] { onItemSelected(row); });
        _entries.push_back({row, button});
    }
    // Done before the wait, so the buttons get their state without waiting for slow entries.
    UpdateOwned();
    co_await Engine::AllOf(std::move(displays));
}

template <class T, class U>
void LocalDatabaseDisplayer<T, U>::UpdateOwned() {
    // A button may be gone by the time this is called again, hence the test.
    for (const Entry& entry : _entries)
        if (entry.Button) entry.Button->SetInteractable(IsOwned(entry.Row));
}

}  // namespace Orvane
