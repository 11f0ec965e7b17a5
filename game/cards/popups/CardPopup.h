#pragma once

#include <memory>

#include "engine/animation/Animator.h"
#include "engine/base/Log.h"
#include "engine/scene/Object.h"
#include "game/core/events/EventBus.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane {

/// The large view of one card, over a page of the menu.
template <class TCardDisplayer, class UCardData>
class CardPopup : public Engine::Component {
public:
    using Row = std::shared_ptr<UCardData>;

    void OnCreated() override {
        EventBus<MainMenuCategoryChangedEvent>::Register(*this, [this] { Hide(); });
    }
    /// Of two cards asked for, the newer one shows. An open popup ignores others.
    Engine::Task<> Show(Row cardData);
    void Hide();

protected:
    /// It is about to open with a new card.
    virtual void Prepare() {}
    /// Writes all that may have changed; whenever the card changes, too.
    virtual void UpdateUI() {}

    bool IsOpen() const { return _isOpen; }
    TCardDisplayer& CardDisplayer() const { return *_cardDisplayer; }
    /// It stays when the popup closes.
    const Row& LoadedData() const { return _loadedData; }

private:
    Engine::Ref<TCardDisplayer> _cardDisplayer;
    Engine::Ref<Engine::Animator> _popupAnimator;
    Row _loadedData;
    bool _isOpen = false;
    Engine::Subscription _followsCard;

    BOOST_DESCRIBE_CLASS(CardPopup, (Component), (Hide), (), (_cardDisplayer, _popupAnimator))
};

template <class TCardDisplayer, class UCardData>
Engine::Task<> CardPopup<TCardDisplayer, UCardData>::Show(Row cardData) {
    if (_isOpen || !cardData) co_return;
    _loadedData = cardData;
    try {
        _cardDisplayer->SetItemData({});
        co_await _cardDisplayer->Display(cardData);
    } catch (const std::exception& error) {
        Engine::Log::Error(error.what());
        co_return;
    }
    if (!this->IsAlive() || _isOpen || _loadedData != cardData) co_return;
    _isOpen = true;
    _followsCard = cardData->OnBecomeDirty().Add(*this, [this] { UpdateUI(); });
    Prepare();
    UpdateUI();
    _popupAnimator->PlayState("Open");
}

template <class TCardDisplayer, class UCardData>
void CardPopup<TCardDisplayer, UCardData>::Hide() {
    if (!_isOpen) return;
    _isOpen = false;
    _followsCard.Remove();
    _popupAnimator->PlayState("Close");
}

}  // namespace Orvane
