/*
 * Two components that draw the local player's league from the same record: one has to wait for a
 * picture, the other sets a text key and a gradient at once.
 */
#pragma once

#include "engine/base/Latest.h"
#include "engine/ui/Image.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Shape.h"

// The player's league, for any page. They follow his moves.
namespace Orvane {

class LeagueIconDisplayer final : public Engine::Component {
public:
    void OnStarted() override;

private:
    Engine::Task<> UpdateIcon();

    Engine::Ref<Engine::Image> _leagueIconImage;
    // Tells a load that a newer one has begun while it waited.
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(LeagueIconDisplayer, (Component), (), (), (_leagueIconImage))
};

class LeagueNameDisplayer final : public Engine::Component {
public:
    // The gradient may be left out, which is why UpdateName checks it before use.
    static constexpr std::string_view Optional[] = {"LeagueGradient"};

    void OnStarted() override;

private:
    void UpdateName();

    Engine::Ref<Engine::LocalizedText> _leagueNameText;
    Engine::Ref<Engine::Shape> _leagueGradient;

    BOOST_DESCRIBE_CLASS(LeagueNameDisplayer, (Component), (), (),
                         (_leagueNameText, _leagueGradient))
};

}  // namespace Orvane
