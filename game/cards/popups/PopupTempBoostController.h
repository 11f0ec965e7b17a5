#pragma once

#include <deque>

#include "engine/base/Latest.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/records/boosts/BoostEvents.h"
#include "game/ui/popups/Popup.h"

namespace Orvane {

/// Announces that a boost begins or has ended, one at a time.
class PopupTempBoostController final : public Popup {
public:
    void OnCreated() override;
    /// The one that is shown, and the next one follows.
    void ClaimBoost();
    void ClosePopup() { Hide(); }

private:
    void ShowPopup(const Engine::Share<TempModifier>& boost, bool added);
    Engine::Task<> LoadIcon(Engine::Share<TempModifier> boost);

    Engine::Ref<Engine::Image> _tempBoostImage;
    Engine::Ref<Engine::LocalizedText> _tempBoostTitle;
    Engine::Ref<Engine::LocalizedText> _tempBoostText;
    Engine::Ref<Engine::Label> _tempBoostDuration;
    Engine::Ref<Engine::Object> _claimButton;
    Engine::Ref<Engine::Object> _continueButton;
    std::deque<TempModifierEntry> _tempModifierEntries;  // the oldest first
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(PopupTempBoostController, (Popup), (ClaimBoost, ClosePopup), (),
                         (_tempBoostImage, _tempBoostTitle, _tempBoostText, _tempBoostDuration,
                          _claimButton, _continueButton))
};

}  // namespace Orvane
