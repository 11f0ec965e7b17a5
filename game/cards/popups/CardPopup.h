#pragma once

#include <memory>

#include "engine/base/Log.h"
#include "game/core/events/EventBus.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/popups/Popup.h"

namespace Orvane {

/// The large view of one card, over a page of the menu.
template <class TCardDisplayer, class UCardData>
class CardPopup : public Popup {
public:
    using Row = std::shared_ptr<UCardData>;

    void OnCreated() override {
        EventBus<MainMenuCategoryChangedEvent>::Register(*this, [this] { Hide(); });
    }
    /// Of two cards asked for, the newer one shows. An open popup ignores others.
    Engine::Task<> Show(Row cardData);
    void Hide() override;

protected:
    /// It is about to open with a new card.
    virtual void Prepare() {}
    /// Writes all that may have changed; whenever the card changes, too.
    virtual void UpdateUI() {}

    TCardDisplayer& CardDisplayer() const { return *_cardDisplayer; }
    /// It stays when the popup closes.
    const Row& LoadedData() const { return _loadedData; }

private:
    Engine::Ref<TCardDisplayer> _cardDisplayer;
    Row _loadedData;
    Engine::Subscription _followsCard;

    BOOST_DESCRIBE_CLASS(CardPopup, (Popup), (), (), (_cardDisplayer))
};

template <class TCardDisplayer, class UCardData>
Engine::Task<> CardPopup<TCardDisplayer, UCardData>::Show(Row cardData) {
    if (IsOpen() || !cardData) co_return;
    _loadedData = cardData;
    try {
        _cardDisplayer->SetItemData({});
        co_await _cardDisplayer->Display(cardData);
    } catch (const std::exception& error) {
        Engine::Log::Error(error.what());
        co_return;
    }
    if (!this->IsAlive() || IsOpen() || _loadedData != cardData) co_return;
    _followsCard = cardData->OnBecomeDirty().Add(*this, [this] { UpdateUI(); });
    Prepare();
    UpdateUI();
    Open();
}

template <class TCardDisplayer, class UCardData>
void CardPopup<TCardDisplayer, UCardData>::Hide() {
    _followsCard.Remove();
    Popup::Hide();
}

}  // namespace Orvane
