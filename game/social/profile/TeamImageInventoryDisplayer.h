#pragma once

#include "game/cards/display/InventoryDisplayer.h"
#include "game/tables/cards/TeamImageDatabase.h"

namespace Orvane {

/// Lets the player choose the picture of his profile among those that he has won.
class TeamImageInventoryDisplayer final
    : public InventoryDisplayer<TeamImageData, TeamImageDatabase> {
    using List = InventoryDisplayer<TeamImageData, TeamImageDatabase>;

public:
    /// Another one than before.
    Engine::Event<> OnPicked;

    void OnStarted() override;

protected:
    void Sort() override {
        std::ranges::sort(_datas, {}, [](const Row& picture) { return picture->ID; });
    }
    void DisplayItemCount() override;

private:
    void Choose(const IInventoryData& picture);

    BOOST_DESCRIBE_CLASS(TeamImageInventoryDisplayer, (List), (OnPicked), (), ())
};

}  // namespace Orvane
