#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/tables/competition/GrandPrixData.h"
#include "game/terms/GrandPrixSession.h"

namespace Orvane {

/// The way into one part of a weekend, with the player's best result there.
class GrandPrixSessionDisplayer final : public Engine::Component {
public:
    void Load(const GrandPrixData& grandPrix);
    /// The one that the player hasn't ridden yet and should.
    void ShowAsNext(bool isNext) const { _next->SetActive(isNext); }

    GrandPrixSession Session() const { return _session; }

private:
    GrandPrixSession _session = GrandPrixSession::QUALIFYING;
    Engine::Ref<Engine::Button> _button;
    Engine::Ref<Engine::Object> _next;
    Engine::Ref<Engine::Object> _result;  // once there is one
    Engine::Ref<Engine::Label> _placesText;
    Engine::Ref<Engine::Label> _pointsText;

    BOOST_DESCRIBE_CLASS(GrandPrixSessionDisplayer, (Component), (), (),
                         (_session, _button, _next, _result, _placesText, _pointsText))
};

}  // namespace Orvane
