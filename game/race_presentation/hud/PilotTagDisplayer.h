#pragma once

#include "engine/render/Camera.h"
#include "engine/scene/Template.h"
#include "game/bike/vehicle/RacingVehicle.h"
#include "game/core/timer/LoopingTimer.h"
#include "game/race_presentation/hud/ParticipantPilotTagDisplayer.h"
#include "game/race_presentation/hud/TagPlaces.h"
#include "game/race_presentation/hud/ViewBesideOrder.h"

namespace Orvane::Race::UI {

/// Keeps tags over riders. Where the picture is taken from close behind, only those just ahead keep
/// theirs; over the map there are none, nor where one rider fills the picture at the start.
class PilotTagDisplayer final : public Engine::Component {
public:
    /// After the cameras have moved.
    static constexpr int Order = ViewBesideOrder::Order + 1;

    void Load(const std::vector<Parties::ParticipantPilot>& riders);
    void ToggleTagVisibility(Parties::ParticipantType type, bool isVisible, bool atOnce);

    void OnLate() override;

private:
    struct PilotTag {
        Parties::ParticipantPilot Pilot;
        Engine::Ref<Vehicle::RacingVehicle> Vehicle;
        Engine::Ref<ParticipantPilotTagDisplayer> Instance;
        Engine::Ref<Engine::Object> Head;  // of the rider, wherever he leans
        float Aside = 0;                   // as far as the map and the picture's edges push it
        float Rightmost = 0;               // that its middle may be; it follows softly
        float Lift = 0;                    // as shown; it follows softly
        float Distance = 0;                // m from the camera, as of late
        bool IsSeen = false;
    };
    void Refresh();
    void ShowPlaces();
    bool ShouldShow(const Vehicle::RacingVehicle& vehicle) const;
    static bool IsStartSeenClosely();
    void ForceAll(bool areShown);
    /// From where on there is room for tags.
    float LeftEnd() const;
    /// Over the riders whom the camera sees; tells which ones.
    std::vector<PilotTag*> FollowRiders(const Engine::Camera& camera);
    /// Its middle stays right of leftmost, and the tag in the picture.
    TagPlace PlaceOf(PilotTag& tag, const Engine::Camera& camera, float leftmost,
                     Engine::Vector2 size, const std::vector<Engine::Rect>& keptFree) const;
    /// What tags of that height must not cover.
    std::vector<Engine::Rect> FindKeptFree(float tagHeight) const;
    static void Hang(PilotTag& tag, float lift);

    Engine::Share<Engine::Template> _tag;
    Engine::Ref<Engine::Object> _tagContainer;
    float _refreshInSecInfosThreshold = 1;
    float _tagOffsetY = 0.2f;            // m over the middle of a rider's head: on his helmet
    float _showTagThreshold = 15;        // m ahead of the followed rider
    Engine::Ref<Engine::Object> _lines;  // below all tags
    std::vector<Engine::Ref<Engine::RectTransform>> _keptFree;  // no tag covers them
    Engine::Ref<Engine::RectTransform>
        _order;  // of the race, at the left edge; no tag lies under it

    std::vector<PilotTag> _displayedPilotTags;
    Engine::Ref<Vehicle::RacingVehicle> _currentVehicleCam;
    Engine::Share<Timer::LoopingTimer> _updateTagTimer;
    bool _isInThirdView = false;
    bool _inMinimapView = false;

    BOOST_DESCRIBE_CLASS(PilotTagDisplayer, (Component), (), (),
                         (_tag, _tagContainer, _refreshInSecInfosThreshold, _tagOffsetY,
                          _showTagThreshold, _lines, _keptFree, _order))
};

}  // namespace Orvane::Race::UI
