/*
 * Lists a whole catalogue as cards built from a template, together with a count of those the
 * player owns. Display reads the catalogue, clears the old cards, sorts, creates a card for each
 * item admitted by CanInstantiate and waits for them in turn. The _building marker ties these
 * steps together: Clear drops it and Display begins a new run, so an older Display that is still
 * waiting stops. Changes of the listed items refresh only the count here.
 */
#pragma once

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "game/cards/display/DataDisplayer.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"

namespace Orvane {

/// What a list of cards tells about the one that was tapped.
using SelectItem = std::function<void(std::shared_ptr<IInventoryData>)>;

/// The order of collections: by series, then by rarity.
inline constexpr auto CollectionOrder = [](const auto& item) {
    // Pairs compare by their first member, so cards of series 1 stand before those of series 2
    // whatever their rarity; rarity decides only within a series.
    return std::pair(item->SerieID, item->Rarity);
};

/// All cards of one catalogue, with the player's own among them.
template <class T, class U>
class InventoryDisplayer : public Engine::Component {
public:
    using Row = std::shared_ptr<T>;
    static constexpr std::string_view Optional[] = {"ItemCount"};

    /// Builds the list anew; done when all its cards show. Of two builds, the newer one stays.
    virtual Engine::Task<> Display(SelectItem onItemSelected);
    const std::vector<Row>& GetDatas();
    void Clear() {
        Engine::Log::Info("[INVENTORY DISPLAYER] Clearing " + GetObject().Name() + ".");
        _building.Drop();
        _container->GetObject().DestroyChildren();
    }
    Engine::RectTransform& Container() const { return *_container; }

protected:
    void Initialize() {
        // Read on first use, as GetDatas may be called before Display. The list is the displayer's
        // own vector, so Sort doesn't reorder the catalogue.
        if (_datas.empty()) _datas = U::GetInstance()->Items();
    }
    // A stable sort leaves cards of equal series and rarity in the order they had.
    virtual void Sort() { std::ranges::stable_sort(_datas, {}, CollectionOrder); }
    virtual bool CanInstantiate(const T& item) const { return true; }
    virtual void DisplayItemCount();
    /// A card that can't be shown leaves its place empty.
    Engine::Task<> AddCard(Row item, SelectItem onItemSelected);

    std::vector<Row> _datas;
    Engine::Ref<Engine::Label> _itemCount;  // none: nobody counts

private:
    Engine::Share<Engine::Template> _itemTemplate;
    Engine::Ref<Engine::RectTransform> _container;
    std::vector<Engine::Subscription> _followsItems;
    Engine::Latest _building{*this};

    BOOST_DESCRIBE_CLASS(InventoryDisplayer, (Component), (), (_itemCount),
                         (_itemTemplate, _container))
};

template <class T, class U>
const std::vector<std::shared_ptr<T>>& InventoryDisplayer<T, U>::GetDatas() {
    Initialize();
    return _datas;
}

template <class T, class U>
Engine::Task<> InventoryDisplayer<T, U>::Display(SelectItem onItemSelected) {
    Initialize();
    Clear();
    Sort();
    // Has to come after Clear, which drops the current run and would drop this one too.
    const auto run = _building.Begin();
    for (Engine::Subscription& follows : _followsItems)
        follows.Remove();
    _followsItems.clear();

    std::vector<Engine::Task<>> cards;
    for (const Row& item : _datas) {
        // Items refused here get no card but stay in _datas, so they still count in
        // DisplayItemCount.
        if (!CanInstantiate(*item)) continue;
        cards.push_back(AddCard(item, onItemSelected));
        _followsItems.push_back(item->OnBecomeDirty().Add(*this, [this] { DisplayItemCount(); }));
    }
    DisplayItemCount();
    for (const Engine::Task<>& card : cards) {
        co_await card;
        if (run.IsOutdated()) co_return;
    }
}

template <class T, class U>
Engine::Task<> InventoryDisplayer<T, U>::AddCard(Row item, SelectItem onItemSelected) {
    // Errors end inside the card's own task, so one failing card doesn't stop Display from waiting
    // for the rest. Cancelled is caught first and thus isn't logged as an error.
    try {
        Engine::Object& card = _itemTemplate->Copy(_container->GetObject());
        card.SetName(std::to_string(item->ID));
        auto* const button = card.Get<Engine::Button>();
        // The lambda holds its own copies of item and handler, since taps can come long after this
        // call has ended.
        if (button && onItemSelected)
            button->Clicked.Add(*this, [item, onItemSelected] { onItemSelected(item); });
        co_await card.Get<DataDisplayer<T>>()->Display(item);
    } catch (const Engine::Cancelled&) {
        // The game restarts meanwhile.
    } catch (const std::exception& error) {
        Engine::Log::Error(std::string("Error while displaying _inventoryDisplayer: ") +
                           error.what());
    }
}

template <class T, class U>
void InventoryDisplayer<T, U>::DisplayItemCount() {
    if (!_itemCount) return;
    const auto& inventory = Record<Inventory>();
    const auto owned =
        std::ranges::count_if(_datas, [&](const Row& item) { return inventory.HasItem(*item); });
    // Owning 12 of 40 listed items gives "12/40".
    _itemCount->SetText(fmt::format("{}/{}", owned, _datas.size()));
}

}  // namespace Orvane
