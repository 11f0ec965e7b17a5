#pragma once

#include <optional>

#include "engine/base/Latest.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/SeriesPlayerData.h"

namespace Orvane {

/// Shows one row of a catalogue as a card, and follows what the player does with it. Of two rows
/// asked for, the newer one shows, whichever picture is slower.
template <class T>
class DataDisplayer : public Engine::Component {
public:
    using Row = std::shared_ptr<T>;
    using InventoryItemData = GameStateSystem::InventoryItemData;
    static constexpr std::string_view Optional[] = {"Name"};

    /// Done when the picture is there and the texts are written.
    virtual Engine::Task<> Display(Row item);
    /// For a card that nobody knows yet: another player's, while his team loads.
    virtual void DisplayAsUnavailable();
    /// Shows somebody else's card with its level. None: the player's own entry counts again.
    void SetItemData(std::optional<InventoryItemData> itemData) { _givenItemData = itemData; }

    /// None before the first one.
    const Row& Item() const { return _item; }
    /// None while it is not owned. It holds until a card comes or goes.
    const InventoryItemData* ItemData() const;
    /// Behind a series that the player has yet to reach.
    bool Locked() const;

protected:
    Engine::Image& Image() const { return *_asset; }
    Engine::Label* NameLabel() const { return _name.Get(); }
    Engine::Color UnavailableColor() const { return _unavailableColor; }
    bool Owned() const { return ItemData() != nullptr; }
    std::uint32_t Level() const { return Owned() ? ItemData()->Level : 1; }

    /// Writes all that may have changed.
    virtual void UpdateUI();
    virtual Engine::Task<Engine::Share<Engine::Picture>> LoadVisual() {
        return _item->GetSpriteAsync();
    }

private:
    Engine::Ref<Engine::Image> _asset;
    Engine::Ref<Engine::Label> _name;
    Engine::Color _unavailableColor{0, 0, 0, 1};

    Row _item;
    std::optional<InventoryItemData> _givenItemData;
    Engine::Subscription _followsItem;
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(DataDisplayer, (Component), (), (), (_asset, _name, _unavailableColor))
};

template <class T>
Engine::Task<> DataDisplayer<T>::Display(Row item) {
    GetObject().SetActive(true);
    _asset->Color = {1, 1, 1, 1};
    _item = std::move(item);
    _followsItem.Remove();
    _followsItem = _item->OnBecomeDirty().Add(*this, [this] { UpdateUI(); });

    const auto run = _loading.Begin();
    const Engine::Share<Engine::Picture> picture = co_await LoadVisual();
    if (run.IsOutdated() || !_asset) co_return;
    _asset->SetSprite(picture);
    UpdateUI();
}

template <class T>
void DataDisplayer<T>::DisplayAsUnavailable() {
    _loading.Drop();
    _followsItem.Remove();
    _asset->Color = _unavailableColor;
    if (_name) _name->SetText("???");
}

template <class T>
const GameStateSystem::InventoryItemData* DataDisplayer<T>::ItemData() const {
    if (_givenItemData) return &*_givenItemData;
    if (!_item) return nullptr;
    return Record<Inventory>().Data->TryGetData(*_item);
}

template <class T>
bool DataDisplayer<T>::Locked() const {
    const auto& series = GameStateSystem::GameState::Current().SeriesPlayerData;
    return !Owned() && _item->SerieID > series->GetMostAdvancedSerieID();
}

template <class T>
void DataDisplayer<T>::UpdateUI() {
    if (!_name) return;
    if (auto* text = _name->GetObject().template Get<Engine::LocalizedText>()) {
        text->SetKey(_item->GetDisplayName());
    } else {
        _name->SetText(_item->GetDisplayName());
    }
}

}  // namespace Orvane
