#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Shape.h"
#include "game/tables/competition/LeagueData.h"

namespace Orvane::League {

/// The header of a league on its board. The player's own one also tells when the season ends.
class LeagueDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"SeasonEndLabel", "LeagueResetTimeText",
                                                    "AssetBonusPercentageText", "Ground"};

    void Load(std::shared_ptr<LeagueData> league);
    void OnFrame() override;

private:
    Engine::Task<> ShowIcon(std::shared_ptr<LeagueData> league);
    Engine::Task<> AskForResetTime();

    Engine::Ref<Engine::LocalizedText> _leagueNameText;
    Engine::Ref<Engine::LocalizedText> _seasonEndLabel;
    Engine::Ref<Engine::Label> _leagueResetTimeText;
    Engine::Ref<Engine::Image> _leagueIconImage;
    Engine::Ref<Engine::LocalizedText> _assetBonusPercentageText;  // of copies in packs
    Engine::Ref<Engine::Shape> _ground;                            // has the league's colours

    std::optional<Engine::DateTime> _resetTime;  // UTC

    BOOST_DESCRIBE_CLASS(LeagueDisplayer, (Component), (), (),
                         (_leagueNameText, _seasonEndLabel, _leagueResetTimeText, _leagueIconImage,
                          _assetBonusPercentageText, _ground))
};

}  // namespace Orvane::League
