#pragma once

#include "engine/base/Latest.h"
#include "engine/ui/Image.h"
#include "engine/ui/LocalizedText.h"
#include "game/competition/seasons/SeasonGradientDisplayer.h"
#include "game/competition/seasons/SeasonMarks.h"

namespace Orvane::Season {

/// The header of a page that belongs to the season: its number and sponsor, how long it still runs,
/// and the days in a row on which the player has played.
class SeasonSponsorDisplayer : public Engine::Component {
public:
    Engine::Task<> Initialize(std::shared_ptr<SeasonData> season, std::int32_t seasonNumber);
    void OnStarted() override;

private:
    void ShowDailyStreak();

    Engine::Ref<Engine::LocalizedText> _seasonText;
    Engine::Ref<Engine::Label> _yearText;
    Engine::Ref<Engine::Image> _sponsorImage;
    Engine::Ref<SeasonGradientDisplayer> _sponsorGradient;
    Engine::Ref<SeasonRemainingTimeDisplayer> _seasonRemainingTimeDisplayer;
    Engine::Ref<Engine::Label> _dailyStreakText;

    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(SeasonSponsorDisplayer, (Component), (), (),
                         (_seasonText, _yearText, _sponsorImage, _sponsorGradient,
                          _seasonRemainingTimeDisplayer, _dailyStreakText))
};

}  // namespace Orvane::Season
