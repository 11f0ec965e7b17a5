#pragma once

#include "game/cards/display/BikePartCardDisplayer.h"
#include "game/cards/popups/UpgradableCardPopup.h"

namespace Orvane {

/// A part, compared with the one that it can replace.
class BikePartCardPopup final : public UpgradableCardPopup<BikePartCardDisplayer, BikePartData> {
    using Base = UpgradableCardPopup<BikePartCardDisplayer, BikePartData>;

public:
    void OnCreated() override;
    void ReplacePart();

protected:
    std::shared_ptr<BikePartData> CardOf(const RewardSystem::Reward& reward) const override;
    PopupState FirstState() const override;
    void Prepare() override;
    void UpdateUI() override;
    void DisplayStats() override;
    bool HasMoreToDo() const override { return CanReplace() || Base::HasMoreToDo(); }

private:
    bool IsEquipped() const;
    bool CanReplace() const;
    /// The part that it would replace; none while it can't.
    std::shared_ptr<BikePartData> Rival() const;

    Engine::Ref<Engine::LocalizedText> _partTypeText;
    Engine::Ref<Engine::Object> _replaceButton;
    Engine::Ref<Engine::Object> _replaceByWorseButton;  // invites to nothing

    BOOST_DESCRIBE_CLASS(BikePartCardPopup, (Base), (ReplacePart), (),
                         (_partTypeText, _replaceButton, _replaceByWorseButton))
};

}  // namespace Orvane
