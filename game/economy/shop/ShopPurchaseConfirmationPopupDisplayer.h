#pragma once

#include "engine/base/Latest.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/cards/display/FullCardGenericDisplayer.h"
#include "game/cards/display/RewardHelper.h"
#include "game/cards/display/StatsDisplayerAdvanced.h"
#include "game/economy/shop/ConfirmPurchaseEvent.h"
#include "game/ui/buttons/TouchButton.h"
#include "game/ui/popups/Popup.h"

namespace Orvane {

/// The card, large, and one button that bears the price.
class ShopPurchaseConfirmationPopupDisplayer final : public Popup {
public:
    void OnCreated() override;
    void Confirm();
    void Hide() override;
    /// What the pack may hold.
    void ShowPackContent();

private:
    Engine::Task<> Show(Shop::ConfirmPurchaseEvent event);
    void Describe(const RewardSystem::Reward& reward, const RewardSystem::RewardInfo& info);
    /// What a rider or a part is good at.
    void ShowStats(const RewardSystem::Reward& reward);
    /// The day may end, and with it the offer; or the season, and with it the tickets.
    void HideWhenGone();

    Engine::Share<RewardSystem::RewardHelper> _rewardHelper;
    Engine::Ref<Engine::Object> _rewardDisplayerParent;
    Engine::Ref<FullCardGenericDisplayer> _frame;
    Engine::Ref<Engine::Label> _price;
    Engine::Ref<Engine::LocalizedText> _title;
    Engine::Ref<Engine::Object> _rarityParent;
    Engine::Ref<Engine::LocalizedText> _rarityText;
    Engine::Ref<Engine::Image> _rarityBackgroundImage;
    Engine::Ref<Engine::Label> _duplicatesText;
    Engine::Ref<TouchButton> _confirmButton;
    Engine::Ref<Engine::Object> _boosterInfoButton;
    Engine::Ref<StatsSystem::UI::StatsDisplayerAdvancedController> _riderStats;
    Engine::Ref<StatsSystem::UI::StatsDisplayerAdvancedController> _partStats;

    Shop::ConfirmPurchaseEvent _pending;  // none while it is closed
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(ShopPurchaseConfirmationPopupDisplayer, (Popup),
                         (Confirm, ShowPackContent), (),
                         (_rewardHelper, _rewardDisplayerParent, _frame, _price, _title,
                          _rarityParent, _rarityText, _rarityBackgroundImage, _duplicatesText,
                          _confirmButton, _boosterInfoButton, _riderStats, _partStats))
};

}  // namespace Orvane
