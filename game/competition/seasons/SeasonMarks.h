#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/LocalizedText.h"
#include "game/ui/time/RemainingTimeDisplayer.h"

// Small signs of the present season, for any page.
namespace Orvane::Season {

/// Gives a picture the sponsor's colour.
class SeasonColorDisplayer final : public Engine::Component {
public:
    void OnCreated() override;

private:
    void Show();

    Engine::Ref<Engine::Image> _imageToColor;

    BOOST_DESCRIBE_CLASS(SeasonColorDisplayer, (Component), (), (), (_imageToColor))
};

/// "Season 12", in words that a text has for it.
class SeasonNumberDisplayer final : public Engine::Component {
public:
    void OnCreated() override;
    void OnEnabled() override { Show(); }

private:
    void Show();

    Engine::Ref<Engine::LocalizedText> _seasonNumberText;

    BOOST_DESCRIBE_CLASS(SeasonNumberDisplayer, (Component), (), (), (_seasonNumberText))
};

/// How long it still runs.
class SeasonRemainingTimeDisplayer final : public RemainingTimeDisplayer {
protected:
    void UpdateUI() override;

private:
    BOOST_DESCRIBE_CLASS(SeasonRemainingTimeDisplayer, (RemainingTimeDisplayer), (), (), ())
};

}  // namespace Orvane::Season
