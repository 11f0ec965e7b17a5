/*
 * Registers one entry and one exit as they are created, and moves a bike that enters the first to
 * the place of the second.
 */
#include "game/race/track/AIPathPortal.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/bike/ai/AIFollowSpline.h"
#include "game/core/service/ForOneGame.h"

namespace Orvane::Race {

REGISTER_COMPONENT(AIPathPortal);

namespace {

struct Portals {
    Engine::Ref<AIPathPortal> Entry;
    Engine::Ref<AIPathPortal> Exit;
};
const ForOneGame<Portals> portals;

}  // namespace

void AIPathPortal::OnCreated() {
    const bool isExit = _portalType == PortalType::Exit;
    Engine::Ref<AIPathPortal>& place = isExit ? portals->Exit : portals->Entry;
    // The first portal of its type keeps the place; a later one is only logged and never moves a
    // bike.
    if (!place) {
        place = this;
        return;
    }
    Engine::Log::Warning(isExit ? "Could not add the exit portal (already have one)"
                                : "Could not add the entry portal (already have one)");
}

void AIPathPortal::OnBikeEntered(Vehicle::BikeControllerComponent& bike) {
    // Only the registered entry acts. Riding into the exit does nothing, nor does the entry while
    // there is no exit.
    if (portals->Entry.Get() != this || !portals->Exit) return;
    const Engine::Object& exit = portals->Exit->GetObject();
    bike.RB().SetPlace({exit.Position(), exit.Rotation()});
    // Or he would turn round for the place that he has left.
    bike.FollowSpline().SwitchCurrentAIPath(false);
}

}  // namespace Orvane::Race
