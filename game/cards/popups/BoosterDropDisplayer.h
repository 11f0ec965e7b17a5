#pragma once

#include "engine/base/Latest.h"
#include "engine/ui/ScrollView.h"
#include "game/cards/popups/BoosterDropPopupEvents.h"
#include "game/cards/popups/DropDisplayer.h"
#include "game/cards/popups/DropDisplayerHelper.h"
#include "game/ui/popups/Popup.h"

namespace Orvane {

/// One kind of thing that a pack holds: how many of it, and which.
struct DropCategory {
    Engine::Ref<Engine::LocalizedText> Sample;  // how many there are
    Engine::Ref<Engine::Object> Container;      // of the rows

    BOOST_DESCRIBE_CLASS(DropCategory, (), (Sample, Container), (), ())
};

/// The popup that tells what a pack can hold, and how likely each thing is.
class BoosterDropDisplayer final : public Popup {
public:
    void OnCreated() override;
    void Show(const OnRequestBoosterDropPopup& event);
    void Hide() override;

    /// "2", or "1 - 3".
    static std::string FormatRange(int min, int max);

private:
    struct Quantity {
        int Min;
        int Max;
    };
    void ShowQuantity(const DropCategory& category, Quantity quantity) const;
    Engine::Task<> FillDropLists(std::shared_ptr<const Boosters::BoosterData> booster,
                                 std::uint16_t serieID);
    template <class TRow, class TEntry>
    void Fill(const DropCategory& category, std::vector<TEntry> entries,
              const Engine::Share<Engine::Template>& row) const;
    Engine::Task<> Close();

    Engine::Share<DropDisplayerHelper> _dropDisplayerHelper;
    Engine::Ref<Engine::LocalizedText> _boosterName;
    Engine::Ref<Engine::ScrollView> _scrollView;
    Engine::Ref<Engine::Object> _busy;  // seen until the lists are filled
    DropCategory _riders;
    DropCategory _parts;
    DropCategory _drinks;
    DropCategory _soft;
    DropCategory _hard;
    Engine::Latest _filling{*this};

    BOOST_DESCRIBE_CLASS(BoosterDropDisplayer, (Popup), (), (),
                         (_dropDisplayerHelper, _boosterName, _scrollView, _busy, _riders, _parts,
                          _drinks, _soft, _hard))
};

}  // namespace Orvane
